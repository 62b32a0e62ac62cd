#pragma once

#include <string>
#include <vector>

#include "base/date_time.h"
#include "base/members.h"
#include "game/data/enums/currencies.h"

namespace QX {

// Purchases for money, as the game server reports them, and what follows from them.
struct PurchaseDataLocal {
    struct Data {
        std::string ProductID;
        base::DateTime Date;
        base::UnknownMembers Unknown;
        static void Members(base::MembersOf<Data>& list);
    };

    std::vector<Data> Datas;
    base::UnknownMembers Unknown;

    // Not saved.
    VIPType VIPTotalAmount = VIPType::None;
    VIPType VIPPurchasedSpeed = VIPType::None;
    float TotalUSD = 0;

    // What the server reports again is there already.
    void Add(const std::string& productId, const base::DateTime& date);
    // Works out what is not saved, from the purchases and the day of the player's first visit.
    void CalcVip(const base::DateTime& firstAccess);
    int TotalPayCount() const { return static_cast<int>(Datas.size()); }
    static void Members(base::MembersOf<PurchaseDataLocal>& list);
};

}  // namespace QX
