/*
 * Turns a packed stock into objects under a parent: areas from one shared template, props from a
 * block template or an art asset. Create chooses by type, and CreateProp looks up the appearance
 * and lets CreateLooks make the object. NameBehaviours then hands out services and identifiers,
 * before the wait for a block's collider. Cancelling during a load or during that wait ends in an
 * exception, not in a returned object.
 */
#include "Features/MultiPlay/Props/StockAppearanceFactory.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Features/MultiPlay/Model/Constants/PlayConstants.h"
#include "Features/MultiPlay/Model/Maps/PlayMapRuntimeAsset.h"
#include "Features/MultiPlay/Props/PlayMapInstanceColliderFactory.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "World/Meshes/BlockComponentRepo.h"
#include "World/Meshes/BlockMarkers.h"
#include "World/Meshes/BlockServices.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger stockAppearanceLogger("StockAppearanceFactory");
}

Task<SceneObject*> StockAppearanceFactory::Create(const PlayPropStockPacked& stock, int instanceId, Transform& parent,
                                                  CancellationToken token) {
    const auto type = ParseEnum<PlayStockType>(stock.ObjectType);
    // The appearance of an area is not read, so it may be a text that is no number.
    if (type == PlayStockType::Area) {
        co_return &Templates::Instantiate(*_playMapRuntimeAsset.AreaInstanceTemplate, &parent);
    }
    if (type == PlayStockType::Prop) {
        // The stock may go during a wait, and its rules are not needed.
        PlayPropStockPacked looks{
            .StockId = stock.StockId, .ObjectType = stock.ObjectType, .ObjectAppearance = stock.ObjectAppearance};
        co_return co_await CreateProp(std::move(looks), instanceId, parent, std::move(token));
    }
    stockAppearanceLogger.Error("지원하지 않는 Stock 타입입니다: " + stock.ObjectType);
    co_return nullptr;
}

Task<SceneObject*> StockAppearanceFactory::CreateProp(PlayPropStockPacked stock, int instanceId, Transform& parent,
                                                      CancellationToken token) {
    const auto key = ParseInt(stock.ObjectAppearance);
    if (!key) throw FormatException("\"" + stock.ObjectAppearance + "\" is no appearance.");
    // A reference into the table that is used again after the waits, so the table has to outlive
    // the task.
    const PlayPropAppearanceInfo& looks = _propAppearanceTable[PlayPropAppearanceKey(*key)];
    SceneObject* object = co_await CreateLooks(looks, parent, token);
    NameBehaviours(*object, stock, instanceId, parent);
    if (!looks.BlockKey) co_return object;
    co_await _colliderFactory.CreateCollider(*looks.BlockKey, object->GetTransform(), WorldLayer, ColliderUse::Played);
    // The object hangs under the parent and may have gone with it during the wait, so a cancelled
    // caller must not get the pointer.
    token.ThrowIfRequested();
    co_return object;
}

// Blocks without a wait: their behaviours start soon, and must have their names by then.
Task<SceneObject*> StockAppearanceFactory::CreateLooks(const PlayPropAppearanceInfo& looks, Transform& parent,
                                                       CancellationToken token) {
    if (looks.BlockKey) {
        SceneObject& block = _blockTemplateLoader.Instantiate(*looks.BlockKey, parent, SegmentRenderMode::PipoControl);
        block.Name = looks.BlockKey->ToString();
        co_return &block;
    }
    if (looks.ArtAsset.empty()) throw InvalidOperationException("Nothing shows appearance " + looks.Key.ToString());
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(looks.ArtAsset);
    // Checked before the parent is used again, since it may have gone while the asset was loading.
    token.ThrowIfRequested();
    co_return &Templates::Instantiate(*original, &parent);
}

void StockAppearanceFactory::NameBehaviours(const SceneObject& object, const PlayPropStockPacked& stock, int instanceId,
                                            Transform& parent) const {
    // Counts only the components that get an identifier, in the order of the hierarchy. If the
    // first and third of three components are IBlockComponentIdentifier, they get 0 and 1. The
    // same template thus gives the same numbers in each process.
    int index = 0;
    for (Component* component : object.GetComponentsInChildren<Component>(Inactive::Included)) {
        // Comes before the check, as components without an identifier take services too.
        GiveServices(*component, _container);
        if (!dynamic_cast<IBlockComponentIdentifier*>(component)) continue;
        component->Owner().AddComponent<BlockComponentIdentifier>().Init(stock, *component, instanceId, index++);
    }
    // With nothing to name, the parent gets an identifier that stands for itself, with index 0, so
    // that each prop has at least one.
    if (index > 0) return;
    auto& identifier = parent.Owner().AddComponent<BlockComponentIdentifier>();
    identifier.Init(stock, identifier, instanceId, 0);
}

}
