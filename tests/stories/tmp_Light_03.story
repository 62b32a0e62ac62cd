save saves/tutorial_over.json
advance 3
tap BoardButton
advance 2
play until Light_03
