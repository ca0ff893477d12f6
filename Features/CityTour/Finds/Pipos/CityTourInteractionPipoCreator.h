/*
 * Declares the component that puts the Pipos of a tour in place, with the state it keeps while
 * they arrive. OnStart begins the work, the spawning tasks share one cancellation token, and
 * OnDestroy cancels it. What the methods read is named in Describe; what they make, the first
 * meeting and the light, is kept in the last members.
 */
#pragma once

#include "Base/Geometry/Ground.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Data {
class PerkPipoRichTable;
class StoryLocator;
}

namespace Nimb::Game {

class CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo;
class CityTourPickUpPipoEffectCatalog;
class VillageInteractionObjectSpawner;
struct ICharacterFactory;

// Puts up those who can be met on a tour: one who comes home with the player, and others who only talk.
class CityTourInteractionPipoCreator : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<CityTourInteractionPipoCreator>& record);

private:
    Task<> CreateAllAsync(CancellationToken token);
    // The position is taken by value, so that the coroutine keeps its own copy across the wait for
    // the spawn.
    Task<> PlaceAsync(Task<Handle<SceneObject>> spawning, CMeter2 position);
    Task<Handle<SceneObject>> SpawnPerkPipoAsync(PerkKey perkKey, CancellationToken token);
    void LetTalk(SceneObject& pipo, PerkKey perkKey);
    void InitializePipo(SceneObject& pipo, const CMeter2& position) const;
    void HandleOnHasMetInThisSessionPerkPipo();

    Handle<SceneObject> _pipoTemplate;
    Handle<CityTourPickUpPipoEffectCatalog> _pickUpPipoEffectCatalog;
    std::string _perkPipoIdleStateName = "IdleA01";

    // Null until injected. The methods use these pointers without a test, so nothing here may run
    // before that.
    Container* _container = nullptr;
    const CityTourModeInputModel* _tour = nullptr;
    Named<SceneObject, "ControlModePipoObjectRoot"> _root;
    VillageInteractionObjectSpawner* _spawner = nullptr;
    CityTourModeEventBus* _eventBus = nullptr;
    const Data::PerkPipoRichTable* _perkPipoRichTable = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    const ICharacterFactory* _characters = nullptr;
    const PerkPipoRecordSet* _pipos = nullptr;
    const TextRepo* _textRepo = nullptr;
    Named<Data::StoryLocator, "NpcActionScriptLocator"> _stories;

    CancellationSource _cts;
    // Empty unless the Pipo has a script and has not been encountered yet. It has to live as long
    // as the talk that uses it.
    Owned<CityTourNPCPlayDialogueDecoProcessor_AddHaveMetPipo> _firstMeeting;
    // The light around the one who can be taken home.
    Handle<SceneObject> _newPerkPipoEffect;
};

}
