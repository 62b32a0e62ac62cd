# The server has an account and, in place of a game, the word null: that is none, and the player's is kept there.
save saves/this_device.json
server save saves/null.json
advance 5
print serversave /Gold
expect 1250
