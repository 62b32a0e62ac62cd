#include "game/data/save/purchase_data_local.h"

namespace QX {

const base::MemberTable& PurchaseDataLocal::Data::Members() {
    using Self = PurchaseDataLocal::Data;
    static const base::MemberTable table = base::MembersOf<Self>()
                                               .Add("ProductID", &Self::ProductID)
                                               .Add("Date", &Self::Date)
                                               .KeepUnknown(&Self::Unknown)
                                               .Table();
    return table;
}

const base::MemberTable& PurchaseDataLocal::Members() {
    using Self = PurchaseDataLocal;
    static const base::MemberTable table =
        base::MembersOf<Self>().Add("1", &Self::Datas).KeepUnknown(&Self::Unknown).Table();
    return table;
}

}  // namespace QX
