# The earlier game's components, each on its card.
scene EarlierGallery
advance 1
tap Cards/Count
tap Cards/Fee/Label
tap Cards/Lives
advance 2
print objects Stage/Count
expect "1500"
print objects Stage/Left
expect "00:00:0

# Its guide leads to the fee, and opening that ends the tour.
tap Cards/Guide
tap Cards/Guide
tap Cards/Guide
tap Cards/Guide
tap Cards/Guide
print objects Tour/Blocker
expect Blocker
tap Fee/Stage/Open
advance 1
tap RentalFee/Panel/TakeButton
advance 1
tap Cards/Rental
