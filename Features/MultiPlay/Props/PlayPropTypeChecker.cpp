/*
 * Finds out which interactions an appearance supports by reading the trigger behaviours of its
 * template, without making an instance. CheckType asks the cache first, then has TryLoadTemplate
 * fetch the template and joins the flags that InteractionOf gives for the triggers in it.
 */
#include "Features/MultiPlay/Props/PlayPropTypeChecker.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Triggers/PipoBlockTriggers.h"
#include "Framework/Assets/BlockTemplateLoader.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger propTypeLogger("PlayPropTypeChecker");

SupportedInteractionType InteractionOf(const PipoBlockTriggerBehaviour& trigger) {
    using enum SupportedInteractionType;
    // True when the trigger is one of the listed classes or derives from one.
    const auto is = [&]<class... Triggers>() { return (dynamic_cast<const Triggers*>(&trigger) || ...); };
    if (is.operator()<PipoAreaTriggerBehaviour, PipoGroundTriggerBehaviour>()) return Enter | Exit;
    return is.operator()<PipoCollisionTriggerBehaviour, PipoInteractionButtonTriggerBehaviour>() ? OneShot : None;
}

}

Task<SupportedInteractionType> PlayPropTypeChecker::CheckType(PlayPropAppearanceKey key) {
    const auto known = _cache.find(key);
    if (known != _cache.end()) co_return known->second;
    auto interactions = SupportedInteractionType::None;
    if (const SceneObject* original = co_await TryLoadTemplate(_propAppearanceTable[key])) {
        for (const auto* trigger : original->GetComponentsInChildren<PipoBlockTriggerBehaviour>(Inactive::Included)) {
            interactions |= InteractionOf(*trigger);
        }
    }
    // A template that could not be loaded is kept as None too, so it is not tried again. When two
    // calls for one key overlap, emplace leaves the first entry in place.
    _cache.emplace(key, interactions);
    co_return interactions;
}

Task<SceneObject*> PlayPropTypeChecker::TryLoadTemplate(const PlayPropAppearanceInfo& info) const {
    // The loader's answer stands even when it is null: a block does not go on to its ArtAsset.
    if (info.BlockKey) co_return _blockTemplateLoader.TryLoadControlTemplate(*info.BlockKey);
    if (info.ArtAsset.empty()) co_return nullptr;
    try {
        co_return co_await AssetCatalog::Instance().LoadAsync<SceneObject>(info.ArtAsset);
    } catch (const Exception&) {
        // Ends as null after the log, so for CheckType a broken asset is a prop without
        // interactions.
        propTypeLogger.Exception(std::current_exception());
    }
    co_return nullptr;
}

}
