#pragma once

#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// The building in the player's hand, with the buttons around it and the card that tells what it is. All activities in
// which buildings are placed have one, and say what taking and placing mean.
class HeldSegment : public Component {
public:
    // The player wants it to stay where it is, and there is room for it.
    Event<> OnConfirm;

    // Null while there is none.
    const std::shared_ptr<SegmentProxy>& Segment() const;
    // Ends what was held before, so that must have been released.
    void Hold(std::shared_ptr<SegmentProxy> segment);
    // The copy stays where it is, and belongs to the caller from now on.
    SegmentHandle& Release();

    // Where it would stand if it were put down now.
    ScenePlacement Placement() const;
    bool IsOccupied() const;
    // Nothing happens outside of the village.
    void MoveTo(const XZ& position);
    void MoveTo(const Ray& ray);

    UISegmentEditWidget& Widget() const { return *_widget; }
    UIEditingSegmentInfoPresenter& Info() const { return *_info; }

    void HandleConfirm();

    void OnAwake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<HeldSegment>& record);

private:
    void Show(bool isShown) const;
    void RefreshValidity() const;
    void HandleMoved() const;

    Handle<UISegmentEditWidget> _widget;
    Handle<UIEditingSegmentInfoPresenter> _info;
    // The second one stands in for the first where there is no room.
    Handle<SceneObject> _confirmButton, _confirmDisableButton;
    Handle<EditingSegmentController> _controller;
    // What belongs to it in the world. It leaves the screen, and lasts as long.
    Handle<Transform> _worldPart;
    const SegmentOccupancyModel* _occupancyModel = nullptr;
    const VillageInsideChecker* _insideChecker = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    CustomWorldTransparencyService* _transparency = nullptr;
    Subscriptions _subscriptions;
};

}
