#pragma once

#include <any>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/core/template.h"
#include "engine/tween/tween.h"

namespace QX {

// What a cell tells with a tap.
struct CellClickParam {
    bool IsConfirmation = false;  // its episode is to be entered
    int episodeID = 0;
    int episodeSubID = 0;
};

// One live cell of a carousel: it shows an item of the list until it is far from the middle.
class UICoverflowCellBase : public engine::Component {
  public:
    using ClickHandler = std::function<void(UICoverflowCellBase&, const CellClickParam&)>;

    int Index = 0;
    bool Snap = false;  // the next layout places it at once
    float FlowIndexOffset = 0;
    bool IsActive = false;
    struct Way {
        engine::Tween Move;
        engine::Vec2 Target;
        bool IsDragged = false;  // a finger moves the list
    };
    Way OnItsWay;
    std::any Data;
    std::vector<ClickHandler> OnClickEvent;

    virtual std::string CellName() const = 0;  // under which its template is known
    virtual void OnClick() { TellClick({}); }
    virtual void SetData(const std::any& data) { Data = data; }
    virtual void OnCellDestroy() { GetObject().Destroy(); }
    virtual void OnCellEnable();
    virtual void CurrentFocused(bool /*isFocused*/) {}

    void SetActive(bool active, engine::Object* owner);

  protected:
    void TellClick(const CellClickParam& param);
};

// Makes cells of the templates that are registered by name.
class CellPoolService {
  public:
    static CellPoolService& Instance();

    void RegisterCell(const engine::Template& source, std::string cellName);  // replaces an older one
    // Throws without one.
    UICoverflowCellBase& CreateCell(const std::string& cellName, engine::Object& owner);

  private:
    std::map<std::string, const engine::Template*> templates_;
};

}  // namespace QX
