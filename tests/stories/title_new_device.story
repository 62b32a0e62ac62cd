# A new device finds the garden that was played on another one.
server save saves/this_device.json
advance 2
print objects SaveChoice/Panel/LocalCard/NewMark/Label
expect "A new garden"
tap SaveChoice/Panel/ServerCard
advance 0.3
picture title_new_device.png
tap SelectButton
advance 2
print save /Gold
expect 1250
