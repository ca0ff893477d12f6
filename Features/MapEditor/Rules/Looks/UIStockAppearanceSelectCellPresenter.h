#pragma once

#include <functional>

#include "Engine/Objects/SceneObject.h"
#include "Features/MapEditor/Rules/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Data {
struct PlayPropAppearanceInfo;
}

namespace Nimb::Framework {
class UIContentsLoaderBlockMesh;
class UIContentsLoaderMeshObject;
}

namespace Nimb::Game {

// What a prop can look like: a block, or any other model.
class UIStockAppearanceSelectCellPresenter : public Component {
public:
    void Init(std::function<void(int index)> onClick) { _onClick = std::move(onClick); }
    // Throws an InvalidOperationException for looks that are neither.
    void LoadContents(const PlayPropAppearanceInfo& looks, int itemIndex, bool isUnlocked);
    void SetSelectActive(bool isSelected) { _selectedObject->SetActive(isSelected); }
    void HandleOnClick() { _onClick(_itemIndex); }
    static void Describe(ComponentRecord<UIStockAppearanceSelectCellPresenter>& record);

private:
    // A block or a model.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIContentsLoaderBlockMesh> _blockMesh;
    Handle<Framework::UIContentsLoaderMeshObject> _meshObject;
    Handle<SceneObject> _selectedObject;
    // The player's own, or locked.
    Handle<Framework::SimpleFSMController> _fsmOwned;
    std::function<void(int index)> _onClick;
    int _itemIndex = 0;
};

}
