#pragma once

#include <memory>
#include <optional>

#include "Base/Records/PlayMapPacked.h"
#include "Base/Scenes/SceneObjectPool.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Fwd.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Data {
class PlayPropAppearanceTable;
}

namespace Nimb::Game {

class SSOutlineFeed;

// A thing that stands in the present scene, as its author sees it, taps it and drags it.
class PlayMapInstanceEdited : public Component, public IRecyclable {
public:
    // The record of the scene, no copy of it.
    std::shared_ptr<PlayPropInstancePacked> Instance;
    Handle<SceneObject> Renderer;
    // Found by taps. That of a block comes a little later.
    Handle<SceneObject> Collider;

    // Throws an InvalidOperationException for looks that nothing shows.
    void LoadContent(const IPlayStockEdited& stock, std::shared_ptr<PlayPropInstancePacked> instance);
    // Takes over into the record where the thing stands, and tells everybody.
    void ApplyTransform();
    // Of all that is seen of it, before it is turned and scaled.
    const Bounds& RendererLocalBounds();
    void SetOutlined(bool isOutlined);

    void Purge() override;
    static void Describe(ComponentRecord<PlayMapInstanceEdited>& record);

private:
    void ShowArea(PlayStockKey stock);
    void ShowProp(PlayPropAppearanceKey appearance);
    void ShowTemplate(const std::string& address);
    void UseCollidersOf(const SceneObject& looks);

    const PlayPropAppearanceTable* _propAppearanceTable = nullptr;
    const PlayMapEditorAsset* _asset = nullptr;
    Framework::BlockTemplateLoader* _blockTemplateLoader = nullptr;
    PlayMapInstanceColliderFactory* _colliderFactory = nullptr;
    PlayStockAreaMeshRepo* _areaMeshRepo = nullptr;
    SignalBus* _signalBus = nullptr;
    std::optional<Bounds> _bounds;
    Handle<SSOutlineFeed> _outline;
};

}
