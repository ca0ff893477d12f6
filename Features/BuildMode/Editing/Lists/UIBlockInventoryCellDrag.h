#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// A finger that goes sideways takes the block out of the list. All others scroll it.
class UIBlockInventoryCellDrag : public Component,
                                 public IInitializePotentialDragHandler,
                                 public IBeginDragHandler,
                                 public IDragHandler {
public:
    void OnInitializePotentialDrag(PointerEventData& data) override;
    void OnBeginDrag(PointerEventData& data) override;
    // Whoever takes the drag over gets the rest of it.
    void OnDrag(PointerEventData&) override {}
    static void Describe(ComponentRecord<UIBlockInventoryCellDrag>&) {}

private:
    SceneObject* FindList() const;
};

}
