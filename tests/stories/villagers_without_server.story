# A game that was never given a server has the villagers for friends: they ask, and send their gifts.
clock 2026-03-02T10:00:00
save saves/shopper.json
advance 4
tap ButtonFriends
advance 2
tap Friends/Panel/Manage
advance 2
# Who looks for somebody by name finds people of that name, and nobody else.
tap Pages/Content/Find/Field
type oSK
tap Find/Search
advance 1
print objects FriendRow/Card/Name
expect Oskar
tap Field/Clear
advance 1
tap Pages/Content/Find/Field
type Zzz
tap Find/Search
advance 1
print objects FriendRow/Card/Name
expect ""
tap Tabs/Line/Requests
advance 2
tap FriendRow/Card/Accept
advance 1
back
advance 1
back
advance 1
# With the new day the game begins anew.
clock 2026-03-03T10:00:00
advance 6
tap ButtonFriends
advance 2
tap FriendRow/Card/Take
advance 2
print objects FriendRow/Card/Take
expect ""
restart
advance 4
tap ButtonFriends
advance 2
print objects FriendRow/Card/Take
expect ""
# Nobody is asked whether his name may stand.
tap Panel/Me
advance 1
tap EditName
advance 1
tap SetNickname/Panel/Input/Field
type "Bo the Builder"
tap SetNickname/Panel/Next
advance 1
tap SetNickname/Panel/Next
advance 1
print save /ProfileData/NickName
expect Bo the Builder
