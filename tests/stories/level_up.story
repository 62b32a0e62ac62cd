# Enough stars open the level's view, which takes the level and shows what comes next.
save saves/tutorial_over.json
frames 400
tap BoardButton
frames 190
play 3 fingers
print save /Level
expect 2
back
advance 3
tap Level/Badge
advance 1
picture level_next.png
print objects PlayerLevel/Panel/Message
expect "Gather stars"
print objects PlayerLevel/Panel/Exp
expect "/16"
tap PlayerLevel/Panel/Done
advance 1
