# A day of somebody who never pays: four visits, the neighbours' wishes, and rooms furnished from what they earn.
server content
save saves/tutorial_over.json
clock 2026-03-02T08:00:00
advance 3
live 1
expect room 10012
