#pragma once

#include <functional>

#include "Base/Records/ItemKey.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Slider.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Floats over something in the village with which the player can do something.
class UIVillageInteractionPinBubble : public Component {
public:
    Event<> OnClick;

    void SetBoolAnimatorInteractable(bool isInteractable);
    // In the world.
    void SetTransformPosition(Vector3 position) { GetTransform().SetPosition(position); }
    void HandleOnClickBubble() { OnClick(); }

    void OnAwake() override;
    static void Describe(ComponentRecord<UIVillageInteractionPinBubble>& record);

private:
    Handle<Animator> _animator;
};

// Lets a view follow how much the player has of one item.
class ItemAmountChangeSubscribeBehaviour : public Component {
public:
    using Callback = std::function<void(const ItemKey& itemKey, std::int64_t amount)>;

    // From the next change on. For the same item once more, the first callback stays.
    void Subscribe(const ItemKey& itemKey, Callback onChanged);

    void OnDestroy() override { _disposable.Dispose(); }
    static void Describe(ComponentRecord<ItemAmountChangeSubscribeBehaviour>& record);

private:
    ItemAmountChangeNotifier* _itemAmountChangeNotifier = nullptr;
    ItemKey _currentItemKey;
    Subscription _disposable;
};

// A slider for how near a screen shows something. Whoever owns the screen hears of it.
class UIZoomPresenter : public Component {
public:
    std::function<void(float)> OnZoom;
    bool Active = false;

    void OnAwake() override;
    static void Describe(ComponentRecord<UIZoomPresenter>& record);

private:
    Handle<Slider> _slider;
    Handle<CanvasGroup> _canvasGroup;
    Vector2 _range{0.25f, 3};
};

}
