/*
 * Keeps the flags and the conditions of the places, and answers whether a place may advertise.
 * AddCondition() creates a place's condition and raises its flag together, and IsReady() is false
 * for a place that was never added. Flags are only ever added here; a fresh start takes a new
 * manager.
 */
#include "game/legacy/screens/cross_promotion.h"

namespace Legacy {

using Condition = CrossPromotionCondition;

static bool HoldsAll(Condition current, Condition wanted) {
    // Current 3 against wanted 19 leaves 3, so it fails; current 51 leaves 19 and passes.
    return (static_cast<int>(current) & static_cast<int>(wanted)) == static_cast<int>(wanted);
}

bool RV_CPLobbyCondition::IsSatisfied(Condition current) {
    return HoldsAll(current, Condition::ShowLobbyIcon) && CheckAdditionalCondition();
}
bool RV_CPLifeZero::IsSatisfied(Condition current) {
    return CheckAdditionalCondition() && HoldsAll(current, Condition::ShowLifeZero);
}
bool RV_CPFailLobby::IsSatisfied(Condition current) {
    // The order matters: the check uses up the lost level even when flags are missing, so an old
    // loss does not open the place once a picture arrives.
    return CheckAdditionalCondition() && HoldsAll(current, Condition::ShowFailLobby);
}

void RV_CrossPromotionCondition::SetConditionValue(Condition flag) {
    currentCondition_ = static_cast<Condition>(static_cast<int>(currentCondition_) | static_cast<int>(flag));
}

void RV_CrossPromotionCondition::AddCondition(CrossPromotionType type) {
    switch (type) {
        case CrossPromotionType::FailLobby:
            // Adding a place again replaces its condition, and a lost level noted in the old one
            // goes with it.
            dicCondition_[type] = std::make_unique<RV_CPFailLobby>();
            return SetConditionValue(Condition::FailLobby_On);
        case CrossPromotionType::LifeZero:
            dicCondition_[type] = std::make_unique<RV_CPLifeZero>();
            return SetConditionValue(Condition::LifeZero_On);
        case CrossPromotionType::LobbyIcon:
            dicCondition_[type] = std::make_unique<RV_CPLobbyCondition>();
            return SetConditionValue(Condition::LobbyIcon_On);
    }
}

ICrossPromotionCondition* RV_CrossPromotionCondition::GetConditionInterface(CrossPromotionType type) const {
    const auto found = dicCondition_.find(type);
    return found == dicCondition_.end() ? nullptr : found->second.get();
}

bool RV_CrossPromotionCondition::UpdateAdditionalConditionValue(CrossPromotionType type, int value) {
    ICrossPromotionCondition* const condition = GetConditionInterface(type);
    if (condition) condition->UpdateConditionValue(value);
    return condition;
}

bool RV_CrossPromotionCondition::IsReady(CrossPromotionType type) const {
    ICrossPromotionCondition* const condition = GetConditionInterface(type);
    return condition && condition->IsSatisfied(currentCondition_);
}

}  // namespace Legacy
