/*
 * Declares the mode part that spawns the owner's figure once at the start of a visit and destroys
 * it along with itself. The place is worked out only after the assets are loaded.
 */
#pragma once

#include "Engine/Core/Rotation.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Profiles/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

struct ICharacterFactory;

// Puts the owner of the village beside his space port, where visitors on foot meet him.
class SomeoneVillageOwnerMypoSpawnBehaviour : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<SomeoneVillageOwnerMypoSpawnBehaviour>& record);

private:
    struct Place {
        Vector3 Position;
        Quaternion Rotation;
    };

    Place FindPlace() const;
    Task<> SpawnAsync(UserInfoRecord owner);

    const UserRecord* _user = nullptr;
    const VillageRecord* _village = nullptr;
    const ICoordTranslator* _coordTranslator = nullptr;
    const PipoAppearanceServiceCollection* _appearances = nullptr;
    const ICharacterFactory* _characterFactory = nullptr;
    Named<Transform, "WorldRoaming"> _worldRoot;
    // May be missing, in which case OnStart spawns nobody.
    Optional<const UserInfoRecord> _owner;
    Container* _container = nullptr;
    // Belongs to this component although it hangs below _worldRoot, so it must be destroyed by
    // hand.
    Handle<SceneObject> _mypo;
};

}
