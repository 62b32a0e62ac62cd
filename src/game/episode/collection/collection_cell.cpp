/*
 * Switches live cells on and off, hands their taps to the registered handlers, and makes new cells
 * from templates kept by name in one shared pool, which stores just a pointer, so a template must
 * outlive its entry.
 */
#include "game/episode/collection/collection_cell.h"

#include <stdexcept>

#include "engine/core/app.h"

namespace QX {

void UICoverflowCellBase::OnCellEnable() {
    IsActive = true;
    GetObject().SetActive(true);
}

void UICoverflowCellBase::SetActive(bool active, engine::Object* owner) {
    // Switching off goes through OnCellDestroy, which by default destroys the object; the owner is
    // not looked at then.
    if (!active) return OnCellDestroy();
    if (owner && GetObject().Parent() != owner) GetObject().SetParent(*owner);
    OnCellEnable();
}

void UICoverflowCellBase::TellClick(const CellClickParam& param) {
    // A copy, so that a handler may add to or remove from OnClickEvent without upsetting this
    // loop.
    const std::vector<ClickHandler> now = OnClickEvent;
    for (const ClickHandler& handler : now) handler(*this, param);
}

CellPoolService& CellPoolService::Instance() {
    static CellPoolService service;
    return service;
}

void CellPoolService::RegisterCell(const engine::Template& source, std::string cellName) {
    templates_[std::move(cellName)] = &source;
}

UICoverflowCellBase& CellPoolService::CreateCell(const std::string& cellName, engine::Object& owner) {
    const auto found = templates_.find(cellName);
    if (found == templates_.end()) throw std::logic_error("no cell is called " + cellName);
    engine::Object& copy = owner.GetScene().GetApp().Templates().Instantiate(*found->second, owner);
    auto& cell = copy.Need<UICoverflowCellBase>();
    cell.SetActive(true, &owner);
    return cell;
}

}  // namespace QX
