# A day of somebody who never pays: four visits, the wishes of the neighbours, rooms furnished from what they pay, and
# a first bed that is planted and tells its story.
server content
save saves/tutorial_over.json
clock 2026-03-02T08:00:00
advance 3
live 1
expect furniture
expect plant FrontGate/0
expect scene 100
