#pragma once

#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Core/Vector.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Data {
class PerkPipoFashionTable;
}

namespace Nimb::Game {

struct IRandomSituationDialogueService;

// How somebody stands who is spoken to, and where the other one is.
struct TalkPose {
    Vector3 LookTargetPosition;
    Quaternion OriginalRotation;
    // Those who lie or hang somewhere stay as they are.
    bool IsRotation = true;
};

// Speaks for residents, who are busy with their own lives: a copy stands in the place of each for as long as he talks.
class RandomSituationDialoguePipoSpawner : public Object {
public:
    // When somebody begins and when he has ended.
    Event<bool> OnTalk;

    RandomSituationDialoguePipoSpawner(const PerkPipoFashionTable& fashions,
                                       const PipoAppearanceServiceCollection& appearances,
                                       IRandomSituationDialogueService& dialogues,
                                       Named<Transform, "WorldRoaming"> worldRoot)
        : _fashions(fashions), _appearances(appearances), _dialogues(dialogues), _worldRoot(worldRoot.target) {}

    // Whoever asks for a copy destroys it.
    Task<Handle<SceneObject>> SpawnAsync(PerkKey perkKey, Vector3 position, Quaternion rotation,
                                         CancellationToken token);
    // He turns to the other one, says what fits the moment, and turns back.
    Task<> PlayAsync(Handle<SceneObject> pipo, PerkKey perkKey, TalkPose pose, CancellationToken token);

private:
    const PerkPipoFashionTable& _fashions;
    const PipoAppearanceServiceCollection& _appearances;
    IRandomSituationDialogueService& _dialogues;
    const Handle<Transform> _worldRoot;
};

}
