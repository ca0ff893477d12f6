/*
 * Spawns the people and things of a village from the rows of a table and gives them an interaction
 * if their action script can be found. Both spawn methods load what they need, check for
 * cancellation, instantiate under the parent and end in Initialize. Pipos wear a preset or random
 * looks on a template from the caller, while other objects are made from the art asset of their
 * row.
 */
#include "Features/VillageLife/NpcVillage/VillageInteractionObjectSpawner.h"

#include "Data/Structures/StoryLocator.h"
#include "Data/Tables/Dialogues/DialogueTables.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Data/Tables/Village/VillageInteractionObjectTable.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Features/VillageLife/Near/VillagerDirectInteractionBubbleBehaviour.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

bool VillageInteractionObjectSpawner::IsPipo(VillageInteractionObjectKey key) const { return _objects[key].IsPipo(); }

// original is dereferenced only after the appearance has loaded, so it must stay alive until then.
Task<Handle<SceneObject>> VillageInteractionObjectSpawner::SpawnPipoAsync(Handle<const SceneObject> original,
                                                                          VillageInteractionObjectWish wish,
                                                                          Handle<Transform> parent,
                                                                          CancellationToken token) {
    // The preset key is unwrapped without a check, so the row must have one.
    const PipoPresetKey preset = _objects[wish.Key].PipoPresetKey.Value();
    const bool isRandom = preset == PipoPresetKey::RandomKey;
    // Picked once and kept, because the body and the character of a random pipo must share the
    // same looks.
    const PipoAppearance looks = isRandom ? _randomAppearances.PickGeneralRandom() : _presets[preset].Appearance;
    const PipoAppearanceAsset assets = co_await _appearances.LoadAsync(looks, PipoQuality::High, token);
    // Checked before anything is instantiated, so a spawn cancelled during the load leaves no
    // object behind.
    token.ThrowIfRequested();
    SceneObject& pipo = Templates::Instantiate(*original, parent.Get());
    auto& skeleton = *pipo.GetComponent<PipoBaseSkeleton>();
    skeleton.Initialize();
    skeleton.ApplyAppearance(assets);
    // A random pipo gets a character made from the looks just picked, and his name is not looked
    // up in the character table.
    Initialize(pipo, wish, isRandom ? _characterFactory.Create(wish.Key, looks) : CreateCharacter(wish));
    co_return pipo;
}

Task<Handle<SceneObject>> VillageInteractionObjectSpawner::SpawnAsync(VillageInteractionObjectWish wish,
                                                                      Handle<Transform> parent,
                                                                      CancellationToken token) {
    const Handle<SceneObject> original =
        co_await AssetCatalog::Instance().LoadAsync<SceneObject>(_objects[wish.Key].ArtAsset);
    // The load is not given the token, so a cancellation shows only here, once the asset has
    // arrived.
    token.ThrowIfRequested();
    SceneObject& object = Templates::Instantiate(*original, parent.Get());
    Initialize(object, wish, CreateCharacter(wish));
    co_return object;
}

std::shared_ptr<Character> VillageInteractionObjectSpawner::CreateCharacter(
    const VillageInteractionObjectWish& wish) const {
    const NpcKey npc(wish.Name);
    // The name goes before the key: a name in the character table gives that character, and
    // another name falls back to the one for the object's key.
    return _characters.ContainsKey(npc) ? _characterFactory.Create(npc) : _characterFactory.Create(wish.Key);
}

void VillageInteractionObjectSpawner::Initialize(SceneObject& object, const VillageInteractionObjectWish& wish,
                                                 std::shared_ptr<Character> character) const {
    const VillageInteractionObjectInfo& info = _objects[wish.Key];
    // An empty script name is not looked up. It ends like a name the locator cannot find: the
    // object stays in the scene without a bubble or an interaction.
    const auto script = info.ActionScript.empty() ? std::nullopt : _stories.TryLocate(info.ActionScript);
    if (!script) return;
    // Created first, because the interaction behaviour receives the bubble when it is initialized.
    auto& bubble = InstantiateComponent2<VillagerDirectInteractionBubbleBehaviour>(_container, object);
    InstantiateComponent2<NPCInteractionBehaviour>(_container, object)
        .Initialize({wish.Name, info.IdleAnimation, wish.Type, info.SingleInteraction}, std::move(character),
                    StoryUtils::Load(*script), bubble);
}

}
