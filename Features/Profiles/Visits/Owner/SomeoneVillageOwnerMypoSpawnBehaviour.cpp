/*
 * Puts a figure of the village's owner into the world when the player visits somebody else on
 * foot. OnStart sets off SpawnAsync, which first loads the looks and the template, then
 * instantiates the figure, places it and dresses it. Last come the bubble and the interaction
 * component, which is given that bubble and a character made from the owner's data. The figure
 * hangs below the world root and not below this component, so OnDestroy has to remove it.
 */
#include "Features/Profiles/Visits/Owner/SomeoneVillageOwnerMypoSpawnBehaviour.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/RotationCW4.h"
#include "Base/Types/KeySets.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/Profiles/Visits/Owner/SomeoneVillageOwnerMypoInteractionBehaviour.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

void SomeoneVillageOwnerMypoSpawnBehaviour::OnStart() {
    // Nobody is spawned without an owner or in the player's own village. The record is passed by
    // value, so the coroutine has its own copy across the waits.
    if (_owner && _owner->Mid() != _user->Mid) SpawnAsync(*_owner);
}

// On the forecourt of the port, or before the landmark.
SomeoneVillageOwnerMypoSpawnBehaviour::Place SomeoneVillageOwnerMypoSpawnBehaviour::FindPlace() const {
    constexpr Vector3 offset{6, 0, 12};
    const auto port = _village->SegmentRecordSet.TryGetFirst(BuildingKeys::SpacePort);
    // A port that is not running counts as none, and the owner then stands at the centre of the
    // signature building.
    const bool hasPort = port && port->IsRunning();
    const std::shared_ptr<SegmentRecord> building = hasPort ? port : _village->SegmentRecordSet.Signature();
    const Vector3 center = _coordTranslator->ToFloating(building->Center()).ToUnit3F();
    const Quaternion rotation = RotationCW4Utils::GetQuaternionAroundUpAxis(building->RotationCW);
    if (!hasPort) return {center, rotation};
    // The offset turns with the port, so he stands on the same side of it whichever way it faces.
    // An unturned port with its centre at (10, 0, 20) puts him at (16, 0, 32). His own rotation is
    // a quarter turn counterclockwise from the port's.
    return {center + rotation * offset,
            RotationCW4Utils::GetQuaternionAroundUpAxis(RotationCW4Utils::RotateCCW(building->RotationCW))};
}

Task<> SomeoneVillageOwnerMypoSpawnBehaviour::SpawnAsync(UserInfoRecord owner) {
    const PipoAppearance looks = _appearances->ToPipoAppearance(owner.Mypo ? &*owner.Mypo : nullptr);
    const PipoAppearanceAsset assets = co_await IfAlive(*this, _appearances->LoadAsync(looks, PipoQuality::High));
    const auto* original =
        co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>("PipoBase_VillageInteractionObject"));
    // Both loads are done by now, so no half-dressed figure stands in the world while they run.
    _mypo = Templates::Instantiate(*original, &*_worldRoot);
    const auto [position, rotation] = FindPlace();
    _mypo->GetTransform().SetPositionAndRotation(position, rotation);
    auto& skeleton = *_mypo->GetComponent<PipoBaseSkeleton>();
    skeleton.Initialize();
    skeleton.ApplyAppearance(assets);
    // Made before the interaction component, because Init needs a reference to it.
    auto& bubble = InstantiateComponent2<VillagerDirectInteractionBubbleBehaviour>(*_container, *_mypo);
    InstantiateComponent2<SomeoneVillageOwnerMypoInteractionBehaviour>(*_container, *_mypo)
        .Init(bubble, CharacterFactoryUtils::VillageOwnerMypo(*_characterFactory, owner.Mid(), owner.User.Name, looks),
              owner.Mid());
}

void SomeoneVillageOwnerMypoSpawnBehaviour::OnDestroy() {
    // Empty if nobody was spawned or the loads had not finished.
    if (_mypo) Destroy(_mypo.Get());
}

void SomeoneVillageOwnerMypoSpawnBehaviour::Describe(ComponentRecord<SomeoneVillageOwnerMypoSpawnBehaviour>& record) {
    using Self = SomeoneVillageOwnerMypoSpawnBehaviour;
    record.Injects<&Self::_user, &Self::_village, &Self::_coordTranslator, &Self::_appearances,
                   &Self::_characterFactory, &Self::_worldRoot, &Self::_owner, &Self::_container>();
}

namespace {
const RegisterModePart<SomeoneVillageOwnerMypoSpawnBehaviour> ownerOfVillage(GameModeKeys::PipoControlSomeoneVillage);
}

}
