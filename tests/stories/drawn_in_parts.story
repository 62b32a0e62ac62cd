# A frame draws only what has changed, and must look as if all of it had been drawn.
window 270 480
save saves/gardener.json
draw 40
advance 3
back
draw 30
tap BoardButton
draw 120
press c4r4
draw 10
move c4r6
draw 10
release
draw 60
show Settings
draw 40
back
draw 40
tap ButtonLobby
draw 90
grounds
press 135,300
move 100,210
draw 10
release
draw 60
