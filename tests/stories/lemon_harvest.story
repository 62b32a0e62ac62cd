# The event ends while the player is away, and the server refuses every save. Five levels pay 10 diamonds, 40 energy
# and two chests, once.
save saves/lemon_harvest.json
server save saves/lemon_harvest.json
clock 2026-03-06T09:00:00
server fault save false
advance 6
picture lemon_harvest.png
print save /Jewel
expect 200
# The game ends before he takes it: it waits.
restart
advance 6
tap ButtonGet
tap 270,600
# And right after: it was saved with the gifts.
restart
advance 6
print save /Jewel
expect 210
print save /Energy
expect 140
print save /EventDataLocal/PastCompleteCount
expect 1
print save /DictBoardLocals/Main/Stack
expect 2
# Setting the clock back does not bring it back, nor does the server's copy, which still has it.
clock 2026-03-04T09:00:00
restart
advance 6
print save /EventDataLocal
expect EventKey": ""
print save /Jewel
expect 210
# What he has of it stays his. The tree fruits again two weeks after. The game lay minimised until then: the title comes
# first, and then he hears of it.
pause
clock 2026-03-16T09:00:00
resume
advance 12
print objects EventNotice
expect EventNotice
print save /EventCoin
expect 40
print save /EventDataLocal/EventKey
expect Lemon
print save /EventDataLocal/Exp
expect 0
