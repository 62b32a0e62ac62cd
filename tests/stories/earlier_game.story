# From the earlier game's first scene to its lobby, with a server that refuses, is late, loses its answer and comes
# back, and a program that is killed meanwhile: each thing the player did arrives once, in its order.
server on
scene _0_Init
advance 4
tap StartButton
advance 4
tap CoinsButton
advance 1
print taken
expect 15235 coins/get 1500

server fault api/coins/get refused
tap CoinsButton
advance 1
tap SpendButton
advance 1
print objects Unsent/Board/Text
expect Waiting for the server: 2

kill
server fault api/coins/get late
advance 20
tap StartButton
advance 8
tap SpendButton
advance 1
server fault api/coins/get cutoff
advance 12
kill
server fault api/coins/get none
advance 4
tap StartButton
advance 10
tap CoinsButton
advance 3
print taken
expect 15235 coins/get 1500, 15236 coins/get 1500, 15237 jewel/use 1, 15238 jewel/use 1, 15239 coins/get 1500

# Another day: the count of the messages has begun anew, and none is taken for an old one.
restart
advance 4
tap StartButton
advance 4
tap SpendButton
advance 1
print taken
expect 15239 coins/get 1500, 15235 jewel/use 1
