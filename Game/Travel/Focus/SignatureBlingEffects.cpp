/*
 * Raises a wall of light around a village's signature building and registers what this needs. In
 * the player's own village the decorator waits for one of two events and hides the light after a
 * set time; in someone else's it shows the light at once and hides it when a footprint for that
 * village's owner is complete. Undecorate clears the light without waiting for either. The show
 * behaviour, registered for both modes, asks for the effects to be visible.
 */
#include "Game/Travel/Focus/SignatureBlingEffects.h"

#include "Base/Types/KeySets.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Modes/ModeParts.h"
#include "Game/Travel/Focus/SegmentHighlightService.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDef.h"

namespace Nimb::Game {

void ShowSignatureBlingEffectBehaviour::Describe(ComponentRecord<ShowSignatureBlingEffectBehaviour>& record) {
    record.Injects<&ShowSignatureBlingEffectBehaviour::_visibleFlag>();
}

void HideSignatureBlingEffectBehaviour::Describe(ComponentRecord<HideSignatureBlingEffectBehaviour>& record) {
    record.Injects<&HideSignatureBlingEffectBehaviour::_visibleFlag>();
}

void MySignatureBlingEffectDecorator::Decorate() {
    // The wall is kept through Undecorate, so decorating again uses the same one.
    if (!_lightWall) _lightWall = MakeOwned<SegmentLightWall>(*_factory);
    for (Event<>* event : {&_events->AfterEnterExploreToRoaming, &_events->AfterGoToSignatureBuilding}) {
        _subscriptions += event->Subscribe([this] { CreateBlingEffect(); });
    }
}

// Also runs from OnDestroy, perhaps with no Decorate before it, hence the test for the wall.
// Events and timer are stopped before the clearing, so that neither brings the wall back into play
// afterwards.
void MySignatureBlingEffectDecorator::Undecorate() {
    _subscriptions.Dispose();
    _hide.Cancel();
    if (_lightWall) _lightWall->Clear();
}

void MySignatureBlingEffectDecorator::CreateBlingEffect() {
    const auto signature = _segments->Signature();
    if (!signature) return;
    _lightWall->Show(*signature);
    // The lifetime is in seconds and the time in milliseconds: the default of 3 sets the hiding
    // 3000 ms from now.
    _hide.Set(*_scheduler, _scheduler->Now() + Milliseconds::FromSeconds(_effectLifeTime),
              [this] { _lightWall->HideAsync(); });
}

void MySignatureBlingEffectDecorator::Describe(ComponentRecord<MySignatureBlingEffectDecorator>& record) {
    using Self = MySignatureBlingEffectDecorator;
    record.Fields<&Self::_effectLifeTime>();
    record.Injects<&Self::_segments, &Self::_events, &Self::_scheduler, &Self::_factory>();
}

void SomeoneSignatureBlingEffectDecorator::Decorate(const VillageScaffoldDecorateContext& context) {
    const auto signature = context.VillageRecord->SegmentRecordSet.Signature();
    if (!signature) return;
    _lightWall->Show(*signature);
    // The owner is copied into the callback, as the context is only a reference for the length of
    // this call. Footprints in other villages are ignored by comparing with it.
    _footprint =
        _events.OnFootprintComplete.Subscribe([this, owner = context.VillageRecord->Simple.Owner](const Mid& mid) {
            if (mid == owner) _lightWall->HideAsync();
        });
}

void SomeoneSignatureBlingEffectDecorator::Undecorate() {
    // May be empty, when Decorate found no signature building and returned early.
    _footprint.Dispose();
    _lightWall->Clear();
}

namespace {

void BindSignatureBlingEffects(Container& container) {
    Framework::BindCatalog<Framework::GlobalEtcAssetCatalog>(container);
    // The id has to match the name by which SignatureBlingEffectVisibleFlag asks for its root.
    container.BindSingle(SceneObject::Create("SignatureBlingEffectRoot").GetTransform())
        .WithId("SignatureBlingEffectRoot");
    container.BindSingle<RectLightWallBlingEffectFactory>();
    container.BindSingle<SignatureBlingEffectVisibleFlag>();
    container.BindSingle<SegmentHighlightService>();
}

void DecorateMyVillage(Scene& scene) {
    Container& container = scene.GetContainer();
    auto& village = container.Resolve<MyVillageDecoratorCollection>("MyVillage");
    // Lives on the object that owns the collection, so when that object is destroyed, OnDestroy
    // ends the light too.
    village.Add(InstantiateComponent2<MySignatureBlingEffectDecorator>(container, village.Owner()));
}

const Framework::RegisterMainScenePart registeredBlingEffects("SignatureBlingEffects", &BindSignatureBlingEffects,
                                                              &DecorateMyVillage);
// Bound to a kind of scaffold, unlike the decorator for the home village, which is added to its
// collection above.
const RegisterScaffoldDecorator<SomeoneSignatureBlingEffectDecorator> registeredSomeoneBlingEffect(
    "SignatureBlingEffect", ScaffoldKind::SomeoneVillageWorld);
const RegisterModePart<ShowSignatureBlingEffectBehaviour> shownAtHome(GameModeKeys::MyVillage);
const RegisterModePart<ShowSignatureBlingEffectBehaviour> shownAway(GameModeKeys::SomeoneVillage);

}

}
