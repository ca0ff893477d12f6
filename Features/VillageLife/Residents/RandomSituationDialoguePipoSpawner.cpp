/*
 * Creates a pipo in the looks of a perk and lets it turn, speak a random dialogue and turn back.
 * SpawnAsync loads the appearance and then the base template, and instantiates once both are
 * there. PlayAsync takes a pipo that already stands in the scene and raises OnTalk at the
 * beginning and at the end.
 */
#include "Features/VillageLife/Residents/RandomSituationDialoguePipoSpawner.h"

#include "Base/Scenes/Tweens.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/TransformTweens.h"
#include "Game/Openers/Stories.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {
// Applies to each turn, so a talk with both turns spends 0.3 + 0.3 = 0.6 seconds on them.
constexpr float secondsToTurn = 0.3f;
}

Task<Handle<SceneObject>> RandomSituationDialoguePipoSpawner::SpawnAsync(PerkKey perkKey, Vector3 position,
                                                                         Quaternion rotation, CancellationToken token) {
    const PipoAppearanceAsset looks =
        co_await _appearances.LoadAsync(_fashions[perkKey].GetAppearance(), PipoQuality::High);
    // Neither load is given the token, so it is checked after each, before anything is put into
    // the scene.
    token.ThrowIfRequested();
    const Handle<SceneObject> original =
        co_await AssetCatalog::Instance().LoadAsync<SceneObject>("PipoBase_VillageInteractionObject");
    token.ThrowIfRequested();
    SceneObject& pipo = Templates::Instantiate(*original, _worldRoot.Get());
    pipo.GetTransform().SetPositionAndRotation(position, rotation);
    auto& skeleton = *pipo.GetComponent<PipoBaseSkeleton>();
    skeleton.Initialize();
    skeleton.ApplyAppearance(looks);
    co_return pipo;
}

Task<> RandomSituationDialoguePipoSpawner::PlayAsync(Handle<SceneObject> pipo, PerkKey perkKey, TalkPose pose,
                                                     CancellationToken token) {
    OnTalk(true);
    // Runs when the coroutine's scope ends, so listeners hear the end of a talk that was cancelled
    // or threw as well. The handle is tested because the spawner may be gone by then.
    const Subscription talk([self = Handle(this)] {
        if (self) self->OnTalk(false);
    });
    Transform& body = pipo->GetTransform();
    if (pose.IsRotation) {
        const Tween turn = TweenLookAt(body, pose.LookTargetPosition, secondsToTurn, TurnAxis::Y);
        // body is a plain reference into the pipo, so the waits that come before a later use of it
        // are tied to the pipo's life.
        co_await IfAlive(*pipo, WaitAndKillAsync(turn, token));
    }
    co_await IfAlive(*pipo, _dialogues.TryPlayRandomDialogueAsync(perkKey, body));
    // The dialogue does not get the token either, so a cancellation during it is noticed here,
    // before the turn back.
    token.ThrowIfRequested();
    if (pose.IsRotation) {
        co_await WaitAndKillAsync(TweenRotation(body, pose.OriginalRotation.EulerAngles(), secondsToTurn), token);
    }
}

}
