/*
 * Declares the spawner for village people and things, and the wish that describes one of them. The
 * key of a wish selects the table row, while its name and type are passed on to the interaction.
 * Both spawn methods give a handle to the finished object, and the spawner keeps none itself, so
 * looking after the object is up to the caller.
 */
#pragma once

#include <map>
#include <string>

#include "Base/Types/VillageKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Data {
class DialogueCharTable;
class PipoPresetTable;
class StoryLocator;
class VillageInteractionObjectTable;
struct VillageInteractionObjectInfo;
}

namespace Nimb::Game {

class NpcCharacterFactory;
class VariousRandomPipoAppearanceProvider;
struct Character;

struct VillageInteractionObjectWish {
    // Selects the row that supplies the asset or preset, the action script and the idle animation.
    VillageInteractionObjectKey Key;
    // Stories know it by that.
    std::string Name;
    // Has an effect only if the row's script is found, since it goes to the interaction behaviour
    // alone.
    VillageInteractionObjectType Type = VillageInteractionObjectType::NPCForTable;
};

// Makes the people and things of a table, who do what their story says.
class VillageInteractionObjectSpawner : public Object {
public:
    VillageInteractionObjectSpawner(Container& container, const VillageInteractionObjectTable& objects,
                                    const PipoPresetTable& presets, const PipoAppearanceServiceCollection& appearances,
                                    const DialogueCharTable& characters,
                                    const VariousRandomPipoAppearanceProvider& randomAppearances,
                                    Named<StoryLocator, "NpcActionScriptLocator"> stories,
                                    const NpcCharacterFactory& characterFactory)
        : _container(container),
          _objects(objects),
          _presets(presets),
          _appearances(appearances),
          _characters(characters),
          _randomAppearances(randomAppearances),
          _stories(*stories),
          _characterFactory(characterFactory) {}

    // Answers from the table row, so it can be asked before anything is loaded.
    bool IsPipo(VillageInteractionObjectKey key) const;
    // The template must carry a PipoBaseSkeleton, which is used without a null check.
    Task<Handle<SceneObject>> SpawnPipoAsync(Handle<const SceneObject> original, VillageInteractionObjectWish wish,
                                             Handle<Transform> parent, CancellationToken token);
    Task<Handle<SceneObject>> SpawnAsync(VillageInteractionObjectWish wish, Handle<Transform> parent,
                                         CancellationToken token);

private:
    // Serves objects and pipos with a fixed preset; random pipos get their character from their
    // looks instead.
    std::shared_ptr<Character> CreateCharacter(const VillageInteractionObjectWish& wish) const;
    // Lets go of the character unused when the row has no script that can be found.
    void Initialize(SceneObject& object, const VillageInteractionObjectWish& wish,
                    std::shared_ptr<Character> character) const;

    // The bubble and the interaction behaviour are created through this container.
    Container& _container;
    const VillageInteractionObjectTable& _objects;
    const PipoPresetTable& _presets;
    const PipoAppearanceServiceCollection& _appearances;
    const DialogueCharTable& _characters;
    const VariousRandomPipoAppearanceProvider& _randomAppearances;
    const StoryLocator& _stories;
    const NpcCharacterFactory& _characterFactory;
};

}
