# Who left the game with enough stars for a level is offered it at the next start.
save saves/level_due.json
clock 2026-03-02T09:00:00
advance 5
print objects PlayerLevel/Panel/Message
expect "Gather stars"
print save /Level
expect 2
