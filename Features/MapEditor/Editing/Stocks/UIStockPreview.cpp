/*
 * Draws a small picture of a stock with one of three views, for areas, blocks and other props. The
 * kind of stock, and for a prop its looks in the table, picks the view. The other two are switched
 * off before the picked one is filled, so two pictures do not overlap.
 */
#include "Features/MapEditor/Editing/Stocks/UIStockPreview.h"

#include "Base/Interface/UIMeshRender.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Areas/PlayStockAreaMeshRepo.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Widgets/Previews/UIContentsLoaderBlockMesh.h"
#include "Framework/Widgets/Previews/UIContentsLoaderMeshObject.h"

namespace Nimb::Game {

void UIStockPreview::ShowOnly(const Component& view) const {
    for (const Component* one : {static_cast<Component*>(_areaMeshRender.Get()),
                                 static_cast<Component*>(_blockInfo.Get()), static_cast<Component*>(_prop.Get())}) {
        // Compared by address, so the view passed in must be one of these three; anything else
        // would hide them all.
        one->Owner().SetActive(one == &view);
    }
}

void UIStockPreview::LoadContents(const IPlayStockEdited& stock) {
    // Anything that is not a prop is drawn as an area, by its id.
    if (const auto* prop = dynamic_cast<const PlayStockPropEdited*>(&stock)) return LoadContents(prop->AppearanceKey);
    ShowOnly(*_areaMeshRender);
    const PlayStockAreaMeshRepo::Looks looks = _areaMeshRepo->Get(stock.StockId);
    // The view is reused: without this the meshes of the last stock would stay beside the new
    // ones.
    _areaMeshRender->ClearMeshAndMaterials();
    _areaMeshRender->AddMeshAndMaterial(looks.Sides, looks.Material, Matrix4x4::Identity);
    _areaMeshRender->AddMeshAndMaterial(looks.Edges, looks.EdgeMaterial, Matrix4x4::Identity);
}

void UIStockPreview::LoadContents(PlayPropAppearanceKey appearance) {
    const PlayPropAppearanceInfo& looks = (*_propAppearanceTable)[appearance];
    if (looks.BlockKey) {
        ShowOnly(*_blockInfo);
        _blockInfo->LoadContents(*looks.BlockKey);
    } else {
        ShowOnly(*_prop);
        _prop->LoadContentsAsync(looks.ArtAsset);
    }
}

void UIStockPreview::Describe(ComponentRecord<UIStockPreview>& record) {
    using Self = UIStockPreview;
    record.Fields<&Self::_areaMeshRender, &Self::_blockInfo, &Self::_prop>();
    record.Injects<&Self::_areaMeshRepo, &Self::_propAppearanceTable>();
}

namespace {
const RegisterComponent<UIStockPreview> registeredUIStockPreview;
}

}
