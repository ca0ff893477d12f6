/*
 * Declares a component that keeps three flags from pointer and selection events and derives one
 * SelectionState from them. The blocks hold the settings for each kind of transition, while the
 * handles, flags and routines are filled at run time. OnAwake has to come first, since the
 * handlers and OnUpdate use the control and the image it looks up.
 */
#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Objects/Routine.h"
#include "Framework/Looks/Selection/TransitionBlocks.h"

namespace Nimb::Framework {

// Lets the image beside a control react to fingers in several ways at once.
class UISelectableMultipleTransitionBehaviour : public Component,
                                                public IPointerEnterHandler,
                                                public IPointerExitHandler,
                                                public IPointerDownHandler,
                                                public IPointerUpHandler,
                                                public ISelectHandler,
                                                public IDeselectHandler {
public:
    // Any sum of these.
    enum TransitionType { None = 0, SpriteSwap = 1, Scale = 2, Color = 4, Animator = 8 };

    // The six handlers just set or clear a flag; which look results depends on the other flags
    // too.
    void OnPointerEnter(PointerEventData&) override { Change(_isHover, true); }
    void OnPointerExit(PointerEventData&) override { Change(_isHover, false); }
    void OnPointerDown(PointerEventData&) override { Change(_isPressed, true); }
    void OnPointerUp(PointerEventData&) override { Change(_isPressed, false); }
    void OnSelect() override { Change(_isSelected, true); }
    void OnDeselect() override { Change(_isSelected, false); }

    void OnAwake() override;
    void OnUpdate() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UISelectableMultipleTransitionBehaviour>& record);

private:
    // Smooth starts a routine for scale and colour, Instant writes them at once. Sprites and
    // triggers change at once either way.
    enum class Pace { Smooth, Instant };

    void Change(bool& flag, bool value);
    SelectionState CurrentState() const;
    // The kinds are separate bits: a type of 6 has Scale (2) and Color (4), but not SpriteSwap or
    // Animator.
    bool Has(TransitionType type) const { return (_transitionType & type) != 0; }
    void TransitionTo(SelectionState state, Pace pace);
    void ChangeScale(Vector3 scale, Pace pace);
    // Inside this class Color and Animator are enumerators, so the types of those names need
    // Engine:: before them.
    void ChangeColor(Engine::Color color, Pace pace);
    void Trigger(const std::string& trigger);

    // An int, since a sum such as 6 is no enumerator.
    int _transitionType = None;
    SpriteBlock _spriteBlock;
    ScaleBlock _scaleBlock;
    ColorBlock _colorBlock;
    AnimatorBlock _animatorBlock;
    Handle<Selectable> _selectable;
    Handle<UIImage> _image;
    Handle<Engine::Animator> _animator;
    bool _isHover = false;
    bool _isPressed = false;
    bool _isSelected = false;
    // The answer at the last update, against which OnUpdate compares.
    bool _lastInteractable = true;
    RoutineHandle _scaling;
    RoutineHandle _coloring;
    // Empty until the first trigger, so that one always goes through.
    std::string _lastTrigger;
};

}
