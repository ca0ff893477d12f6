/*
 * Lets the player choose eyebrows, eyes, a mouth or a skin colour. The list sends the skin
 * category to a nested colour list and fills its grid with face parts for the others. A cell draws
 * the mesh of its part in the Pipo's current skin and hair colours. A click sets the part on the
 * servant and then calls back to the list, which refreshes the grid; the marks come from the
 * servant's appearance, so no choice is stored here.
 */
#include "Features/Profiles/Wardrobe/Lists/UIMypoCustomizeItemListPresenter.h"

#include <algorithm>

#include "Base/Interface/UIMeshRender.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/Profiles/Wardrobe/Lists/UIMypoColorListPresenter.h"
#include "Features/Profiles/Wardrobe/MypoCustomizeServant.h"
#include "World/Pipos/PipoMaterialSet.h"

namespace Nimb::Game {

namespace {

// Skin has none.
PipoFashionPartType PartOf(CustomizeCategoryType category) {
    switch (category) {
        case CustomizeCategoryType::Eyebrow: return PipoFashionPartType::Eyebrow;
        case CustomizeCategoryType::Eye: return PipoFashionPartType::Eye;
        case CustomizeCategoryType::Mouth: return PipoFashionPartType::Mouth;
        // LoadContents handles SkinColor before it asks for a part, so that category does not get
        // here.
        default: throw ArgumentOutOfRangeException("category");
    }
}

// Compares with all three parts, so callers need not say which kind the key is. This counts on a
// key belonging to one part only, as does FashionPartTable, which is indexed by the key alone.
bool IsPartOf(const PipoCostumeAppearance& looks, PipoFashionKey key) {
    return std::ranges::any_of(
        std::initializer_list{looks.EyebrowFashionKey, looks.EyeFashionKey, looks.MouthFashionKey},
        [key](const OptionalPipoFashionKey& part) { return part.TryGet() == key; });
}

}

void UIMypoCustomizeItemCellPresenter::LoadContents(PipoFashionKey key, std::function<void()> callback) {
    _pipoFashionKey = key;
    _callback = std::move(callback);
    SetSelect(IsPartOf(_mypoCustomizeServant->CostumeAppearance(), key));
    // Draws the part of the stored key, so the key has to be set before.
    RefreshCustomizeItem();
}

void UIMypoCustomizeItemCellPresenter::RefreshCustomizeItem() {
    const PipoAppearanceServiceCollection& services = *_pipoAppearanceServiceCollection;
    const PipoCostumeAppearance& looks = _mypoCustomizeServant->CostumeAppearance();
    // Cleared first, so that a part that cannot be drawn leaves the cell empty instead of showing
    // the former one. This also has to come before _material is replaced, since the old mesh was
    // drawn with it.
    _meshRender->ClearMeshAndMaterials();
    _meshRender->SetColor(Color::White);
    const SceneObject* part =
        services.AssetBundle.LoadPartTemplate(services.FashionPartTable[_pipoFashionKey].ArtAsset.High);
    // The template may be null, and its mesh may sit on an inactive child, so those are searched
    // too.
    const auto* filter = part ? part->GetComponentInChildren<MeshFilter>(Inactive::Included) : nullptr;
    const auto* renderer = part ? part->GetComponentInChildren<MeshRenderer>(Inactive::Included) : nullptr;
    if (!filter || !renderer) return;
    // A copy of its own, because writing the colours into the shared material would tint whatever
    // else uses it.
    _material = MakeOwned<Material>(*renderer->SharedMaterial());
    WriteColors(*_material, services.SkinColorTable[looks.SkinColorFashionKey],
                services.HairColorTable[looks.HairColorFashionKey]);
    // The matrix is that of the template's root, even when the filter sits on a child.
    _meshRender->AddMeshAndMaterial(*filter->SharedMesh, *_material, part->GetTransform().LocalToWorldMatrix());
}

void UIMypoCustomizeItemCellPresenter::HandleOnClick() {
    const auto& parts = _pipoAppearanceServiceCollection->FashionPartTable;
    // The servant has to change before the callback runs, because the refreshed cells read from it
    // whether they are selected.
    _mypoCustomizeServant->SetFaceParts(_pipoFashionKey, parts[_pipoFashionKey].Part);
    if (_callback) _callback();
}

void UIMypoCustomizeItemCellPresenter::Describe(ComponentRecord<UIMypoCustomizeItemCellPresenter>& record) {
    using Self = UIMypoCustomizeItemCellPresenter;
    record.Fields<&Self::_meshRender, &Self::_selectFSMController>();
    record.Injects<&Self::_mypoCustomizeServant, &Self::_pipoAppearanceServiceCollection>();
    record.Operations<&Self::HandleOnClick>();
}

void UIMypoCustomizeItemListPresenter::Construct(Container& container) {
    // Kept for GetCell, which injects cells long after Construct has ended.
    _container = &container;
    _loopGridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
}

void UIMypoCustomizeItemListPresenter::LoadContents(CustomizeCategoryType category) {
    _categoryFSMController->SetStateWithoutTransition(static_cast<int>(category));
    // For the skin colour, the grid and its keys stay as they were for the last face part.
    if (category != CustomizeCategoryType::SkinColor) return ListFaceParts(PartOf(category));
    _mypoSkinColorListPresenter->LoadContents(_mypoCustomizeServant->CostumeAppearance().SkinColorFashionKey);
}

void UIMypoCustomizeItemListPresenter::ListFaceParts(PipoFashionPartType part) {
    _pipoFashionKeys.clear();
    for (const Data::PipoFashionPartInfo* info : _pipoAppearanceServiceCollection->FashionPartTable.GetPartList(part)) {
        // Parts that are not unlockable are left out, so positions here can differ from those in
        // the part list. They match the item indices of the grid.
        if (info->Unlockable) _pipoFashionKeys.push_back(info->Key);
    }
    _loopGridView->SetItemCount(static_cast<int>(_pipoFashionKeys.size()));
    // The count alone does not tell that the keys have changed: 8 eyebrows followed by 8 eyes give
    // the same number.
    _loopGridView->RefreshAllShownItems();
    const auto chosen = std::ranges::find_if(_pipoFashionKeys, [this](PipoFashionKey key) {
        return IsPartOf(_mypoCustomizeServant->CostumeAppearance(), key);
    });
    // With the keys 4, 6 and 8 listed and 8 worn, the grid moves to item 2. A worn part that is
    // not listed leaves the grid where it is.
    if (chosen != _pipoFashionKeys.end()) {
        _loopGridView->MoveToItem(static_cast<int>(chosen - _pipoFashionKeys.begin()));
    }
}

void UIMypoCustomizeItemListPresenter::RefreshSelection() {
    // Updates the grid and the skin colours alike, whichever of them the category shows, so
    // neither is out of date when the category changes.
    _loopGridView->RefreshAllShownItems();
    _mypoSkinColorListPresenter->LoadContents(_mypoCustomizeServant->CostumeAppearance().SkinColorFashionKey);
}

ListViewItem* UIMypoCustomizeItemListPresenter::GetCell(int index) {
    // With 3 keys, index 3 gives null; so does index 0 while no face parts are listed.
    if (index >= std::ssize(_pipoFashionKeys)) return nullptr;
    ListViewItem& item = _loopGridView->NewListViewItem();
    // The cell reads the injected servant as soon as it is loaded, so injection has to come first.
    item.InjectOnce(*_container);
    item.GetComponent<UIMypoCustomizeItemCellPresenter>()->LoadContents(
        _pipoFashionKeys[static_cast<std::size_t>(index)], [this] { _loopGridView->RefreshAllShownItems(); });
    return &item;
}

void UIMypoCustomizeItemListPresenter::Describe(ComponentRecord<UIMypoCustomizeItemListPresenter>& record) {
    using Self = UIMypoCustomizeItemListPresenter;
    record.Fields<&Self::_categoryFSMController, &Self::_mypoSkinColorListPresenter, &Self::_loopGridView>();
    record.Injects<&Self::_mypoCustomizeServant, &Self::_pipoAppearanceServiceCollection>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIMypoCustomizeItemCellPresenter> registeredUIMypoCustomizeItemCellPresenter;
const RegisterComponent<UIMypoCustomizeItemListPresenter> registeredUIMypoCustomizeItemListPresenter;
}

}
