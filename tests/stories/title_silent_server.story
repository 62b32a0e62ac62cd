# The server never answers. The title shows that it is at work, and lets the player play after a while.
save saves/this_device.json
server fault * late
advance 9
picture title_silent_server.png
print objects LoadingText
expect LoadingText
advance 20
print save /Gold
expect 1250
