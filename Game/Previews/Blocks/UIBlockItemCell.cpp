/*
 * Shows a block as a small moving mesh with badges, price and amount around it. LoadContents
 * refreshes the signs at each call, but goes on to the mesh only when TakeBlock finds another
 * block. ShowBlock then puts the view at rest, builds the mesh through the virtual ResetBlockMesh
 * and runs one step of movement. From then on OnUpdate turns the block, or bobs it if it hangs on
 * a wall. Both movements are worked out from the common clock and not from the last frame, which
 * keeps all cells in step.
 */
#include "Game/Previews/Blocks/UIBlockItemCell.h"

#include <cmath>

#include "Base/Numbers/Vectors.h"
#include "Base/Scenes/SceneObjects.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/DefaultScreens/PartLook.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/Widgets/Previews/IBlockTemplateLoader.h"
#include "Framework/Widgets/Previews/Turntable.h"

namespace Nimb::Game {

void UIBlockItemCell::LoadContents(Base::BlockKey blockKey, const BlockCellContents& contents) {
    const Data::BlockDetailInfo& detail = (*_blockRichTable)[blockKey].Detail;
    ShowSigns(detail);
    ShowPrice(detail, contents);
    ShowAmount(detail, contents);
    if (_goFavorite) _goFavorite->SetActive(contents.Favorite);
    if (_newBadge) _newBadge->SetEnabled(contents.IsNew);
    if (_goMembershipBadge) _goMembershipBadge->SetActive(detail.IsMembership);
    // Building a mesh is left out when the same block is loaded again, for instance because only
    // its amount or favorite sign has changed.
    if (!TakeBlock(detail)) return;
    if (_canvasGroup) _canvasGroup->Alpha = detail.IsSpecialBlock() && contents.Amount == 0 ? _amountZeroAlpha : 1;
    ShowBlock();
}

void UIBlockItemCell::ShowSigns(const Data::BlockDetailInfo& detail) {
    const bool isSpecial = detail.IsSpecialBlock();
    _meshRenderer->SetColor(_normalColor);
    if (_blockGradeBadge) {
        _blockGradeBadge->Owner().SetActive(isSpecial);
        // The grade is loaded only for special blocks, since the badge is switched off for the
        // others.
        if (isSpecial) _blockGradeBadge->LoadContent(detail.Grade);
    }
    if (_isSpecialFSMController) {
        const int last = _isSpecialFSMController->StateCount() - 1;
        // Plain blocks take state 0, special ones state 1 and mannequins the last state, however
        // many there are. With three states a mannequin gets 2. Being a mannequin goes before
        // being special.
        _isSpecialFSMController->SetStateWithoutTransition(detail.IsMannequin ? last : isSpecial ? 1 : 0);
    }
    if (_emissiveBadge) _emissiveBadge->SetActive(detail.IsEmissive);
    if (_soundBadge) _soundBadge->SetActive(detail.IsSoundIncluded);
}

void UIBlockItemCell::ShowPrice(const Data::BlockDetailInfo& detail, const BlockCellContents& contents) {
    if (!_purchasePrice) return;
    // Special blocks never show a price here, even when the contents do not hide it.
    _purchasePrice->Owner().SetActive(!contents.HidePrice && !detail.IsSpecialBlock());
    if (!contents.HidePrice) _purchasePrice->LoadContents(Price(detail.BlockPiecePrice), Framework::Affordable::Yes);
}

void UIBlockItemCell::ShowAmount(const Data::BlockDetailInfo& detail, const BlockCellContents& contents) {
    if (!_amount) return;
    // Plain blocks show no number unless the contents force it.
    const bool isCounted = detail.IsMannequin || detail.IsSpecialBlock() || contents.ForceShowAmount;
    _amount->Owner().SetActive(isCounted);
    if (isCounted) _amount->LoadContents(contents.Amount);
}

bool UIBlockItemCell::TakeBlock(const Data::BlockDetailInfo& detail) {
    // The key and the wall flag change together here, and ShowBlock, OffsetAtRest and OnUpdate
    // rely on both belonging to the same block.
    if (detail.Key == _blockKey) return false;
    _blockKey = detail.Key;
    _isWallPart = detail.IsWallPart;
    return true;
}

void UIBlockItemCell::ShowBlock() {
    // Both angle and offset are reset, because OnUpdate writes just one of them. Without this a
    // cell that goes from a turning block to a wall part would keep the last angle.
    _meshRenderer->EulerAngle = {0, _meshRotationOrigin, 0};
    _meshRenderer->PositionOffset = OffsetAtRest();
    ResetBlockMesh(_blockKey);
    // Named with its class, so this runs the movement given here even if a derived class overrides
    // it. The block takes its place in the swing or turn at once, without waiting for the next
    // frame.
    UIBlockItemCell::OnUpdate();
}

Vector3 UIBlockItemCell::OffsetAtRest() const {
    // Cancels the view's own position for wall parts, unless they are told to keep it.
    return _isWallPart && !_keepWallPosition ? -_meshRenderer->Position : Vector3::Zero;
}

void UIBlockItemCell::ResetBlockMesh(Base::BlockKey blockKey) {
    _meshRenderer->ClearMeshAndMaterials();
    const auto model = _blockTemplateLoader->TryLoadSimple(blockKey);
    if (!model) return;
    // The size comes from the block's template, so the scale follows the units that the block
    // takes up and not the bounds of its mesh.
    const Vector3Int size = (*_blockRichTable)[blockKey].Template.Size.ToUnit();
    const float scale = ReferenceScale(size, _referenceSize, _referenceHeight);
    const Quaternion turn = _isWallPart ? Quaternion::Euler(_wallRot) : Quaternion::Identity;
    _meshRenderer->AddMeshAndMaterial(*model->Mesh, *model->Material,
                                      Matrix4x4::TRS(Vector3::Zero, turn, Vector3::One * scale));
    if (!_alignCenter) return;
    // Lowers the view by half the height of the block as it is shown. With a view scale of 100, a
    // block scale of 0.5 and a height of 4 the y becomes -100.
    _meshRenderer->Position = {0, _meshRenderer->Scale.y * scale * static_cast<float>(size.y) * -0.5f, 0};
}

void UIBlockItemCell::OnUpdate() {
    if (_movementDisabled) return;
    if (_isWallPart) {
        // The frequency counts in radians, so at 3 one full swing takes about 2.1 seconds.
        const auto swing = static_cast<float>(std::sin(Time::Now() * _wallFrequency));
        _meshRenderer->PositionOffset = OffsetAtRest() + Vector3::Up * (_wallAmplitude * swing);
    } else {
        // The remainder is taken in double before it is narrowed, so the angle stays exact when
        // the clock has run for long. At -60 degrees a second, 7 seconds give -420, which becomes
        // -60, and with an origin of 150 the angle is 90.
        const double turn = std::fmod(Time::Now() * _meshRotateSpeed, 360);
        _meshRenderer->EulerAngle.y = static_cast<float>(turn) + _meshRotationOrigin;
    }
}

void UIBlockItemCell::SetAmount(int ownAmount, int needAmount, Framework::UIElementAmount::OwnedCount ownedCount) {
    // Replaces the plain amount that LoadContents has set, so it has to be called after it.
    if (_amount) _amount->LoadContentsForNeedAmount(ownAmount, needAmount, ownedCount);
}

void UIBlockItemCell::SetGrayScale(bool val) {
    if (_grayScale) _grayScale->SetActive(val);
}

void UIBlockItemCell::HandleOnClick() {
    // Without a signal bus a tap does nothing.
    if (_signalBus) _signalBus->Fire(BlockInventoryCellSelectedSignal{(*_blockRichTable)[_blockKey].Key()});
}

void UIBlockItemCell::Describe(ComponentRecord<UIBlockItemCell>& record) {
    using Self = UIBlockItemCell;
    record.Fields<&Self::_meshRenderer, &Self::_movementDisabled, &Self::_meshRotationOrigin, &Self::_meshRotateSpeed,
                  &Self::_alignCenter, &Self::_referenceSize, &Self::_referenceHeight, &Self::_wallRot,
                  &Self::_wallFrequency, &Self::_wallAmplitude, &Self::_keepWallPosition, &Self::_normalColor>();
    record.Field<&Self::_canvasGroup>().With(LeftOut{});
    record.Fields<&Self::_amountZeroAlpha, &Self::_amount>();
    record.Field<&Self::_purchasePrice>().With(LeftOut{});
    record.Field<&Self::_isSpecialFSMController>().With(LeftOut{});
    record.Field<&Self::_goFavorite>().With(LeftOut{});
    record.Fields<&Self::_blockGradeBadge>();
    record.Field<&Self::_newBadge>().With(LeftOut{});
    record.Field<&Self::_emissiveBadge>().With(LeftOut{});
    record.Field<&Self::_soundBadge>().With(LeftOut{});
    record.Field<&Self::_goMembershipBadge>().With(LeftOut{});
    record.Field<&Self::_grayScale>().With(LeftOut{});
    record.Operations<&Self::HandleOnClick, &Self::HandleOnRotationChanged>();
    record.Injects<&Self::_blockRichTable, &Self::_blockTemplateLoader, &Self::_signalBus>();
}

namespace {

Component& MakeMeshView(const PartPlan& plan) { return Framework::AddMeshView(plan.Name, plan.Parent); }

const RegisterPartLook<UIMeshRender> lookOfUIMeshRender({PartPlace::Picture, &MakeMeshView});
const RegisterComponent<UIBlockItemCell> registeredUIBlockItemCell;
const Framework::RegisterMainScenePart registeredBlockCells("BlockCells", [](Container& container) {
    // Declared as silent, so a cell can be tapped on a screen where nobody listens.
    container.Resolve<SignalBus>().Declare<BlockInventoryCellSelectedSignal>(WithoutSubscriber::IsSilent);
});

}

}
