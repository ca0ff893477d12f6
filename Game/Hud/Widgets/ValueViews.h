#pragma once

#include <functional>
#include <memory>
#include <string>

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"
#include "Game/Hud/Fwd.h"

// Small views of one value each, as parts of many screens.
namespace Nimb::Game {

// Says that a building has a new buff for the village.
class UINewBuffBubble : public Component {
public:
    using OnClick = std::function<void(std::shared_ptr<SegmentRecord>)>;

    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord, bool isNew, OnClick onClick);
    void HandleOnClick();
    static void Describe(ComponentRecord<UINewBuffBubble>& record);

private:
    // Its states: new, and seen.
    Handle<SimpleFSMController> _fsmController;
    std::shared_ptr<SegmentRecord> _segmentRecord;
    OnClick _onClick;
};

// What an ability is worth, and what it will be.
class UIAbilityValueDiff : public Component {
public:
    void SetValues(const std::string& title, int current, int next);
    void SetActiveBackground(bool isActive);
    static void Describe(ComponentRecord<UIAbilityValueDiff>& record);

private:
    Handle<UIText> _title, _currentValue, _nextValue;
    Handle<SceneObject> _background;
};

class UICostumeCellPresenter : public Component {
public:
    using OnClick = std::function<void(CostumeItemKey)>;

    void Init(OnClick onClick) { _onClick = std::move(onClick); }
    void LoadContents(CostumeItemKey costumeItemKey);
    void HandleOnClick();
    static void Describe(ComponentRecord<UICostumeCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderCostume> _contentsLoaderCostume;
    OnClick _onClick;
    std::optional<CostumeItemKey> _costumeItemKey;
};

class UIElementCountFSMPresenter : public Component {
public:
    void LoadContents(int count);
    const std::string& GetCount() const { return _count->Text; }
    static void Describe(ComponentRecord<UIElementCountFSMPresenter>& record);

private:
    // Its states: some, and none.
    Handle<SimpleFSMController> _fsmController;
    Handle<UIText> _count;
};

// Looks different while it has nothing to offer, but can be pressed even then.
class UIElementEnableButton : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    Handle<Engine::Button> Button;

    bool Enabled() const { return _lastButtonEnabled; }
    void ChangeEnable(bool isEnabled);

    void OnPointerDown(PointerEventData&) override;
    void OnPointerUp(PointerEventData&) override { ShowReleased(); }
    static void Describe(ComponentRecord<UIElementEnableButton>& record);

private:
    void ShowReleased() { (_lastButtonEnabled ? _enableEvent : _disableEvent).Invoke(); }

    bool _lastButtonEnabled = false;
    EventList _enableEvent, _disableEvent, _enablePressEvent, _disablePressEvent;
};

}
