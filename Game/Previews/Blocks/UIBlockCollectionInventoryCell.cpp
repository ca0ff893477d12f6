/*
 * Fills a cell of the collection book with the grade, the code name and the sign that the player
 * has the block. Signs and texts are refreshed at each load, but the mesh is built only when the
 * block differs from the one shown. ShowBlock in the base class then calls the ResetBlockMesh
 * given here, which measures the mesh itself instead of taking the block's size from the table.
 */
#include "Base/Numbers/Vectors.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Core/Errors.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBlockCollectionInventoryCell> registeredUIBlockCollectionInventoryCell;

int GetFSMState(Data::BlockGrade grade) {
    switch (grade) {
        case Data::BlockGrade::S: return 0;
        case Data::BlockGrade::A: return 1;
        case Data::BlockGrade::B:
        // B and C share one look, so the states run from 0 to 3 for five grades.
        case Data::BlockGrade::C: return 2;
        case Data::BlockGrade::Normal: return 3;
    }
    ThrowOutOfRange("grade", static_cast<int>(grade));
}

std::string CodeNameOf(const Data::BlockDetailInfo& detail) {
    if (!detail.CodeName.empty()) return detail.CodeName;
    // A membership block without a code name shows an empty text, and other blocks without one
    // show "Unknown".
    return detail.IsMembership ? "" : "Unknown";
}

}

void UIBlockCollectionInventoryCell::LoadContents(Base::BlockKey blockKey, const BlockCellContents&) {
    const Data::BlockDetailInfo& detail = (*_blockRichTable)[blockKey].Detail;
    ShowSigns(detail);
    if (_simpleFSMController) _simpleFSMController->SetStateWithoutTransition(GetFSMState(detail.Grade));
    if (_codeName) _codeName->Text = CodeNameOf(detail);
    if (_isHaveIcon) {
        // Mannequins do not get this sign, even when they are unlocked.
        _isHaveIcon->SetActive(_blockUnlockedChecker->IsUnlocked(blockKey) && !detail.IsMannequin);
    }
    if (TakeBlock(detail)) ShowBlock();
}

void UIBlockCollectionInventoryCell::ResetBlockMesh(Base::BlockKey blockKey) {
    UIMeshRender& view = *_meshRenderer;
    view.ClearMeshAndMaterials();
    view.PositionOffset = _isWallPart ? -view.Position : Vector3::Zero;
    view.IsWallDeco = _isWallPart;
    const auto model = _blockTemplateLoader->TryLoadSimple(blockKey);
    // The view has been cleared by now, so a block without a model leaves it empty.
    if (!model) return;
    const Vector3 size = model->Mesh->Bounds.Size();
    const float scale = ReferenceScale(size, _referenceSize, _referenceHeight);
    Matrix4x4 place = Matrix4x4::Scale(Vector3::One * scale);
    if (_isWallPart) {
        // Turned about its middle.
        place = Matrix4x4::TRS(Vector3::Zero, Quaternion::Euler(_wallRot), Vector3::One) *
                Matrix4x4::Translate({0, -size.y * scale * 0.5f, 0}) * place;
    }
    view.AddMeshAndMaterial(*model->Mesh, *model->Material, place);
}

void UIBlockCollectionInventoryCell::Describe(ComponentRecord<UIBlockCollectionInventoryCell>& record) {
    using Self = UIBlockCollectionInventoryCell;
    record.Extends<UIBlockItemCell>();
    record.Fields<&Self::_codeName, &Self::_isHaveIcon, &Self::_simpleFSMController>();
    record.Injects<&Self::_blockUnlockedChecker>();
}

}
