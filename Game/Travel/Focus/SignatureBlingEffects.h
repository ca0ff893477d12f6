/*
 * Governs on two levels when light shows around signature buildings. Behaviours ask one shared
 * flag to show or hide the root of the effects for as long as they are enabled, while decorators
 * raise and clear the light as a village is decorated and undecorated. Each decorator owns its
 * wall, so clearing one leaves the other alone.
 */
#pragma once

#include "Base/Scenes/HideFlag.h"
#include "Base/Time/Scheduler.h"
#include "Game/Travel/Focus/RectLightWallBlingEffect.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

// Light rises around the building that stands for a village.
namespace Nimb::Game {

// Of all these effects at once.
class SignatureBlingEffectVisibleFlag : public Object, public VisibleFlag {
public:
    explicit SignatureBlingEffectVisibleFlag(Named<Transform, "SignatureBlingEffectRoot"> root)
        : VisibleFlag(root->Owner()) {}
};

// For as long as it is enabled.
class ShowSignatureBlingEffectBehaviour : public Component {
public:
    // Passes itself along, so that OnDisable takes back this component's own request.
    void OnEnable() override { _visibleFlag->SetShow(*this); }
    void OnDisable() override { _visibleFlag->UnsetShow(*this); }
    static void Describe(ComponentRecord<ShowSignatureBlingEffectBehaviour>& record);

private:
    SignatureBlingEffectVisibleFlag* _visibleFlag = nullptr;
};

// The counterpart: asks the same flag to hide for as long as it is enabled.
class HideSignatureBlingEffectBehaviour : public Component {
public:
    void OnEnable() override { _visibleFlag->SetHide(*this); }
    void OnDisable() override { _visibleFlag->UnsetHide(*this); }
    static void Describe(ComponentRecord<HideSignatureBlingEffectBehaviour>& record);

private:
    SignatureBlingEffectVisibleFlag* _visibleFlag = nullptr;
};

// For some seconds whenever the player comes home.
class MySignatureBlingEffectDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    // No event or timer may be left that calls into a destroyed component.
    void OnDestroy() override { Undecorate(); }
    static void Describe(ComponentRecord<MySignatureBlingEffectDecorator>& record);

private:
    void CreateBlingEffect();

    // In seconds.
    float _effectLifeTime = 3;
    const SegmentRecordSet* _segments = nullptr;
    GameEventBus* _events = nullptr;
    IScheduler* _scheduler = nullptr;
    const RectLightWallBlingEffectFactory* _factory = nullptr;
    // Made by the first Decorate, as the factory is injected and not yet there on construction.
    Owned<SegmentLightWall> _lightWall;
    TimedCall _hide{*this};
    Subscriptions _subscriptions;
};

// In other players' villages until the player has left a footprint there.
class SomeoneSignatureBlingEffectDecorator : public Object, public IVillageScaffoldDecorator {
public:
    // Here the factory comes with the constructor, so the wall can be made at once and stay const.
    SomeoneSignatureBlingEffectDecorator(const RectLightWallBlingEffectFactory& factory, GameEventBus& events)
        : _lightWall(MakeOwned<SegmentLightWall>(factory)), _events(events) {}

    void Decorate(const VillageScaffoldDecorateContext& context) override;
    void Undecorate() override;

private:
    const Owned<SegmentLightWall> _lightWall;
    GameEventBus& _events;
    Subscription _footprint;
};

}
