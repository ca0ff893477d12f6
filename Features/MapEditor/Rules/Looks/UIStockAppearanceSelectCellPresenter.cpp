/*
 * Shows one look of a prop in a cell, as a block or as a model, and whether it is unlocked. Cells
 * can be loaded again for another look, so LoadContents sets both states and the index each time,
 * and a click hands the current index to the callback from Init.
 */
#include "Features/MapEditor/Rules/Looks/UIStockAppearanceSelectCellPresenter.h"

#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Framework/Widgets/Previews/UIContentsLoaderMeshObject.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIStockAppearanceSelectCellPresenter> registeredUIStockAppearanceSelectCellPresenter;
}

void UIStockAppearanceSelectCellPresenter::LoadContents(const PlayPropAppearanceInfo& looks, int itemIndex,
                                                        bool isUnlocked) {
    // Checked before anything is changed, so a cell that fails keeps what it showed.
    if (!looks.BlockKey && looks.ArtAsset.empty()) {
        throw InvalidOperationException("Nobody knows what prop " + looks.Key.ToString() + " looks like.");
    }
    _itemIndex = itemIndex;
    // State 0 is a block and 1 a model. Looks with both count as a block.
    _simpleFSMController->SetStateWithoutTransition(!looks.BlockKey);
    _fsmOwned->SetStateWithoutTransition(!isUnlocked);
    if (looks.BlockKey) {
        _blockMesh->LoadContents(*looks.BlockKey);
    } else {
        _meshObject->LoadContentsAsync(looks.ArtAsset);
    }
}

void UIStockAppearanceSelectCellPresenter::Describe(ComponentRecord<UIStockAppearanceSelectCellPresenter>& record) {
    using Self = UIStockAppearanceSelectCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_blockMesh, &Self::_meshObject, &Self::_selectedObject,
                  &Self::_fsmOwned>();
    record.Operations<&Self::HandleOnClick>();
}

}
