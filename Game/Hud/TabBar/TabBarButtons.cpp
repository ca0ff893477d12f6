/*
 * Carries out the clicks of the plain tab bar buttons and chooses which explore button stands in
 * the bar. The click handlers look their service up in the container at the moment of the click
 * and stop when there is none. The spawner works by itself: it places a button when it is
 * constructed and again after each level change.
 */
#include "Game/Hud/TabBar/TabBarButtons.h"

#include "Base/Scenes/Children.h"
#include "Data/Preferences/BootingPrefs.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Hud/Opening.h"
#include "Game/Openers/Screens.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Quests/QuestRecordSet.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIHomeButton> registeredUIHomeButton;
const RegisterComponent<VillageExploreStartActionBehaviour> registeredVillageExploreStartActionBehaviour;
const RegisterComponent<UIExploreButtonSpawner> registeredUIExploreButtonSpawner;
const RegisterComponent<UIMypoCustomizeButton> registeredUIMypoCustomizeButton;
const RegisterComponent<UICreatorStudioButton> registeredUICreatorStudioButton;
}

void UIHomeButton::HandleOnClick() {
    constexpr float duration = 0.6f;
    if (auto* service = FindOrAlert<IGoToMySignatureBuildingService>(_container)) service->GoAsync(duration);
}
void UIHomeButton::Describe(ComponentRecord<UIHomeButton>& record) {
    using Self = UIHomeButton;
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_container>();
}

void VillageExploreStartActionBehaviour::Execute() {
    // The flag is false unless the fields of the scene set it, so a behaviour left as it is
    // refuses.
    if (!_exploreAllowed) {
        if (_alert) _alert->Pop(ExploreModeTextKeys::ExploreNotAllowed);
    } else if (auto* flow = FindOrAlert<IExploreWorldEnterFlow>(_container)) {
        flow->EnterAsync();
    }
}
void VillageExploreStartActionBehaviour::Describe(ComponentRecord<VillageExploreStartActionBehaviour>& record) {
    using Self = VillageExploreStartActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_exploreAllowed>();
    record.Injects<&Self::_container, &Self::_alert>();
}

void UIExploreButtonSpawner::Construct(Container& container) {
    // Spawns at once, for otherwise the place would stay empty until the first level change.
    Spawn(container);
    if (auto* events = container.TryResolve<GameEventBus>()) {
        // The callback holds this and the container by reference. The subscription is a member
        // because the callback must not outlive the spawner, and the container has to live as long
        // too.
        _levels = events->OnLevelChangeComplete.Subscribe([this, &container](const Level&) { Spawn(container); });
    }
}

bool UIExploreButtonSpawner::IsUnlocked(Container& container) {
    // Without a tutorial, nobody would ever lead the player there.
    if (!BootingPrefs::IsTutorialEnabled() || !container.HasBinding<IGuideReplay>()) return true;
    constexpr int firstSteps = 1;
    const auto* user = container.TryResolve<UserRecord>();
    const auto* quests = container.TryResolve<QuestRecordSet>();
    // One of the two is enough, and a record that is not there counts as not met. A player of
    // level 1 who has completed quest group 1 gets the button, and so does one of level 2 who has
    // not. At level 1 without the group it stays locked.
    return (user && user->Level >= Level(2)) || (quests && quests->IsCompleted(QuestGroupKey(firstSteps)));
}

void UIExploreButtonSpawner::Spawn(Container& container) {
    // Goes from the last child to the first, so that removing one does not shift those still to
    // come. Clearing first keeps a second Spawn from leaving two buttons side by side.
    for (Transform& child : AsReverseEnumerable(GetTransform())) Destroy(&child.Owner());
    const auto& original = IsUnlocked(container) ? _unlockedExploreButton : _lockedExploreButton;
    // A copy is switched on here, so the original may be inactive in the scene. Without an
    // original the place stays empty.
    if (original) Templates::Instantiate(*original, &GetTransform(), container).SetActive(true);
}
void UIExploreButtonSpawner::Describe(ComponentRecord<UIExploreButtonSpawner>& record) {
    using Self = UIExploreButtonSpawner;
    record.Fields<&Self::_lockedExploreButton, &Self::_unlockedExploreButton>();
    record.Construct(&Self::Construct);
}

void UIMypoCustomizeButton::HandleOnClickButton() {
    if (auto* opener = FindOrAlert<IMypoCustomizePopupOpener>(_container)) opener->OpenAsync({});
}
void UIMypoCustomizeButton::Describe(ComponentRecord<UIMypoCustomizeButton>& record) {
    using Self = UIMypoCustomizeButton;
    record.Operations<&Self::HandleOnClickButton>();
    record.Injects<&Self::_container>();
}

void UICreatorStudioButton::SetPunchTrigger() {
    // The trigger's name comes from the fields, so it has to match one in the animator.
    if (_animator) _animator->SetTrigger(_punchTriggerName);
}
void UICreatorStudioButton::Describe(ComponentRecord<UICreatorStudioButton>& record) {
    using Self = UICreatorStudioButton;
    record.Fields<&Self::_animator, &Self::_punchTriggerName>();
}

}
