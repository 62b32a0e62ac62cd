# Played on two devices, with equal progress: the player chooses, and the choice is what he plays.
save saves/this_device.json
server save saves/played_elsewhere_later.json
advance 2
tap ServerCard
advance 0.3
picture title_choice.png
tap SelectButton
advance 2
print save /Gold
expect 2100
