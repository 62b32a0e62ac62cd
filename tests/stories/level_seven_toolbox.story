# A new player's first days, up to the seventh toolbox: nothing may stop him on the way.
save saves/tutorial_over.json
advance 3
tap BoardButton
advance 2
play 2 fingers
# Something that makes goods is there from the first minute on.
expect "first GardenToolbox_04"
play until GardenToolbox_07
print board
expect b7
