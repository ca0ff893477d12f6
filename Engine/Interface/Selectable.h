#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/Graphic.h"

namespace Nimb::Engine {

// A control that reacts to fingers, and shows it by tinting its graphic with the colours of the theme.
class Selectable : public Component,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public IPointerEnterHandler,
                   public IPointerExitHandler,
                   public ISelectHandler,
                   public IDeselectHandler {
public:
    // The own flag.
    bool Interactable = true;
    // Null leaves the looks to others.
    Handle<Graphic> TargetGraphic;

    // Also asks the groups above.
    bool IsInteractable() const;
    bool IsPressed() const { return _isPressed; }

    void OnPointerDown(PointerEventData&) override { _isPressed = true; }
    void OnPointerUp(PointerEventData&) override { _isPressed = false; }
    void OnPointerEnter(PointerEventData&) override { _isHovered = true; }
    void OnPointerExit(PointerEventData&) override { _isHovered = false; }
    void OnSelect() override {}
    void OnDeselect() override {}

    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Selectable>& record);

private:
    Color WantedTint() const;

    bool _isHovered = false;
    bool _isPressed = false;
};

}
