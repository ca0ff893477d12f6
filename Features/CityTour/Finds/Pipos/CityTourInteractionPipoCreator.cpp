/*
 * Fills a tour with Pipos: first the one who can be taken home, if the tour has one, then the
 * guests who talk. OnStart subscribes to two events and starts CreateAllAsync, which hands each
 * spawning task to PlaceAsync; that one waits for the Pipo and then gives him a place, a direction
 * and a collider. The first Pipo is built here, with looks, talk and light, while the guests come
 * from the spawner. The light goes again once the tour record says that he has been met.
 */
#include "Features/CityTour/Finds/Pipos/CityTourInteractionPipoCreator.h"

#include "Base/Scenes/Tasks.h"
#include "Data/Structures/StoryLocator.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Finds/Pipos/CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo.h"
#include "Features/CityTour/Finds/Pipos/CityTourPickUpPipoEffectCatalog.h"
#include "Features/CityTour/Finds/Pipos/PipoRotationPicker.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "Features/VillageLife/NpcVillage/VillageInteractionObjectSpawner.h"
#include "Model/Records/Cities/CityTourRecords.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CityTourInteractionPipoCreator> registeredCityTourInteractionPipoCreator;

// Nobody walks through him.
void MakeSolid(SceneObject& pipo) {
    // Centre and size belong together: half of 3.4 is 1.7, so the box reaches from the pivot at
    // height 0 up to 3.4, and 0.7 to each side. Whoever changes the height must move the centre
    // too.
    auto& body = pipo.AddComponent<BoxCollider>();
    body.SetCenter({0, 1.7f, 0});
    body.SetSize({1.4f, 3.4f, 1.4f});
}

}

void CityTourInteractionPipoCreator::OnStart() {
    // Neither event says what has happened, so one handler serves both and asks the tour record.
    for (Event<>* end : {&_eventBus->OnEndPickupPipoFlow, &_eventBus->OnEndCityTourNpcPlayDialogue}) {
        end->Add(*this, &CityTourInteractionPipoCreator::HandleOnHasMetInThisSessionPerkPipo);
    }
    // Not awaited: the Pipos turn up one after another while the scene goes on.
    CreateAllAsync(_cts.Token());
}

Task<> CityTourInteractionPipoCreator::CreateAllAsync(CancellationToken token) {
    const CityTourInteractionPipoModel& model = _tour->InteractionPipo;
    if (model.ExistPerkPipo()) {
        co_await IfAlive(*this,
                         PlaceAsync(SpawnPerkPipoAsync(*model.GettablePerkPipoKey, token), *model.PerkPipoPosition));
    }
    // Keys and positions are parallel lists, so Positions must be at least as long as
    // TalkPipoKeys. With two keys the guests are named TourGuest0 and TourGuest1 and stand at
    // Positions[0] and Positions[1].
    for (std::size_t i = 0; i < model.TalkPipoKeys.size(); ++i) {
        const VillageInteractionObjectWish wish{model.TalkPipoKeys[i], "TourGuest" + std::to_string(i)};
        co_await IfAlive(
            *this, PlaceAsync(_spawner->SpawnPipoAsync(_pipoTemplate, wish, Handle(&_root->GetTransform()), token),
                              model.Positions[i]));
    }
}

Task<> CityTourInteractionPipoCreator::PlaceAsync(Task<Handle<SceneObject>> spawning, CMeter2 position) {
    try {
        // Awaited inside the try, so a spawn that throws ends here and CreateAllAsync goes on to
        // the next Pipo. A failure in InitializePipo is caught the same way.
        const auto pipo = co_await IfAlive(*this, std::move(spawning));
        InitializePipo(*pipo, position);
    } catch (...) {
        // The others can still be met.
        LogFailureUnlessCancelled(std::current_exception());
    }
}

Task<Handle<SceneObject>> CityTourInteractionPipoCreator::SpawnPerkPipoAsync(PerkKey perkKey, CancellationToken token) {
    const PerkPipoRichInfo& info = (*_perkPipoRichTable)[perkKey];
    const PipoAppearanceAsset looks =
        co_await IfAlive(*this, _appearances->LoadAsync(info.Fashion.GetAppearance(), PipoQuality::High, token));
    // Loading takes time, and OnDestroy may have cancelled meanwhile. Throwing before Instantiate
    // keeps a late Pipo from being put under the root; PlaceAsync catches it.
    token.ThrowIfRequested();
    SceneObject& pipo = Templates::Instantiate(*_pipoTemplate, &_root->GetTransform());
    pipo.Name = "PerkPipo";
    auto& skeleton = *pipo.GetComponent<PipoBaseSkeleton>();
    skeleton.Initialize();
    skeleton.ApplyAppearance(looks);
    LetTalk(pipo, perkKey);
    // Once the status is Done he gets no light. Otherwise it becomes his child, so it follows when
    // PlaceAsync moves him afterwards.
    if (_tour->CityTourRecord->PerkPipoStatus != CityTourPerkPipoStatus::Done) {
        _newPerkPipoEffect =
            Templates::Instantiate(_pickUpPipoEffectCatalog->GetEffect(info.Detail.Grade), &pipo.GetTransform());
    }
    co_return pipo;
}

void CityTourInteractionPipoCreator::LetTalk(SceneObject& pipo, PerkKey perkKey) {
    const PerkPipoDetailInfo& detail = (*_perkPipoRichTable)[perkKey].Detail;
    const auto script = _stories->TryLocate(detail.ActionScript);
    // Without a script he gets neither bubble nor talk, but he still stands in the village.
    if (!script) return;
    auto& bubble = InstantiateComponent2<VillagerDirectInteractionBubbleBehaviour>(*_container, pipo);
    auto& talk = InstantiateComponent2<NPCInteractionBehaviour>(*_container, pipo);
    talk.Initialize({(*_textRepo)[detail.Name], _perkPipoIdleStateName, VillageInteractionObjectType::CityTourPerkPipo},
                    _characters->PipoByKey(perkKey), StoryUtils::Load(*script), bubble);
    // A Pipo whom the records already know needs no report of a first meeting, so his talk runs
    // without the extra processor.
    if (_pipos->IsEncountered(perkKey)) return;
    // Kept in a member because the talk is handed a reference. The key goes in first, since the
    // processor sends it to the server before the dialogue starts.
    _firstMeeting = _container->Instantiate<CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo>();
    _firstMeeting->SetPerkKey(perkKey);
    talk.SetPlayDialogueDecoProcessor(*_firstMeeting);
}

void CityTourInteractionPipoCreator::InitializePipo(SceneObject& pipo, const CMeter2& position) const {
    Transform& body = pipo.GetTransform();
    // The place has to be set before the rotation, because Pick looks for free space around the
    // position that the Pipo has at that moment.
    body.SetLocalPosition(position.ToUnit3F());
    body.SetRotation(PipoRotationPicker::Pick(body));
    MakeSolid(pipo);
}

void CityTourInteractionPipoCreator::HandleOnHasMetInThisSessionPerkPipo() {
    // The light stays until the record notes the meeting, even if one of the events comes earlier.
    if (_tour->CityTourRecord->HasMetInThisSessionPerkPipo) Destroy(_newPerkPipoEffect.Get());
}

void CityTourInteractionPipoCreator::Describe(ComponentRecord<CityTourInteractionPipoCreator>& record) {
    using Self = CityTourInteractionPipoCreator;
    // The cancellation source, the first meeting and the light are in neither list, since this
    // class fills them itself while it runs.
    record.Fields<&Self::_pipoTemplate, &Self::_pickUpPipoEffectCatalog, &Self::_perkPipoIdleStateName>();
    record.Injects<&Self::_container, &Self::_tour, &Self::_root, &Self::_spawner, &Self::_eventBus,
                   &Self::_perkPipoRichTable, &Self::_appearances, &Self::_characters, &Self::_pipos, &Self::_textRepo,
                   &Self::_stories>();
}

}
