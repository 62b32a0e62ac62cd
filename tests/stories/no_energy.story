# Whoever runs out of energy at the workbench is offered some, and goes on.
save saves/out_of_energy.json
advance 4
tap BoardButton
advance 2
drag c4r4 c4r6
advance 0.5
drag c4r6 c4r5
advance 0.5
drag c4r5 c6r5
advance 0.5
tap c6r5
advance 1
picture no_energy.png
tap Offers/Energy/Buy
advance 2
print save /Energy
expect 100
print objects BuyEnergy
expect ""
tap c6r5
advance 1
print save /Energy
expect 99
