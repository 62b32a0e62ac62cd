# Who left the game with enough stars for a level is offered it at the next start.
save saves/level_due.json
clock 2026-03-02T09:00:00
advance 5
print objects PlayerLevel/Panel/Message
expect "Gather stars"
print save /Level
expect 2
# The buttons that gave way to it are back at their places, none upon another.
back
advance 2
tap ButtonWishes
advance 1
print objects Quest/Panel
expect Quest/Panel
