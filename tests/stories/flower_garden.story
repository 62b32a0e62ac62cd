# A day of the first workshop: it has what it asked for, works while the game is closed, and gives its goods once.
save saves/gardener.json
clock 2026-03-02T10:00:00
advance 4
tap ButtonFlowerBoard
advance 4
picture a.png
tap OK
advance 1
tap OK
advance 1
picture b.png
print objects HandIn
tap Factory0/Wish/HandIn
advance 0.2
picture b1.png
advance 2
picture c.png
print save /FlowerGardenLocal/2/0
