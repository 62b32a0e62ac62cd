# The title gives way to the garden by itself.
frames 2
print objects LoadingText
expect "leaves"
advance 1.5
print objects LoadingText
expect "flowers"
advance 2
print objects OutGame/Garden
expect Garden
restart
print objects LoadingText
expect "leaves"
