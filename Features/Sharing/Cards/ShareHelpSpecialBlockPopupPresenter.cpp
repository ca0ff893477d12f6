/*
 * Makes a card that asks for the blocks an attraction still lacks, and shares, saves or copies it.
 * LoadContents collects the blocks into one sorted list, from which both the cells and the copied
 * text are made, so their order agrees. The cells are limited in number, the text is not. The Guid
 * of the segment is stored first, because the link in the QR code is built from it.
 */
#include "Features/Sharing/Cards/ShareHelpSpecialBlockPopupPresenter.h"

#include <algorithm>
#include <tuple>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Core/Text.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildingDetail/Filling/FillSpecialBlockContext.h"
#include "Features/Sharing/Cards/ShareHelpSpecialBlockCell.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Features/Sharing/QRCodeImage.h"
#include "Features/Sharing/ShareUtils.h"
#include "Features/Sharing/UIUserNameText.h"
#include "Game/Previews/Pictures/CameraPictures.h"
#include "Game/Previews/Pipos/PipoPreviewImage.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

void ShareHelpSpecialBlockPopupPresenter::LoadContents(const SegmentRecord& segmentRecord) {
    _segment = segmentRecord.Guid;
    _userName->SetText(_userRecord->Name, _userRecord->SerialTag);
    CollectNeededBlocks();
    ShowNeededBlocks();
    FreezePipo();
    _qrCodeImage->SetQRCode(Link());
}

void ShareHelpSpecialBlockPopupPresenter::CollectNeededBlocks() {
    _neededBlockList.clear();
    for (const BlockKey key : _fillSpecialBlockContext->GetSortedBlockKeys()) {
        const int count = _fillSpecialBlockContext->GetRemainAltBlockCount(key);
        // Blocks of which none remain to be filled are left out.
        if (count > 0) _neededBlockList.emplace_back(key, count);
    }
    // Sorts by grade, then amount, then key. Five of grade 1, two of grade 1 and one of grade 2
    // come out as two, five, one. The key settles ties, so the order doesn't depend on the source.
    std::ranges::sort(_neededBlockList, {}, [this](const BlockKeyAndAmount& block) {
        return std::tuple((*_blockDetailTable)[block.Key].Grade, block.Amount, block.Key);
    });
}

void ShareHelpSpecialBlockPopupPresenter::ShowNeededBlocks() {
    constexpr std::ptrdiff_t mostCells = 10;
    const std::ptrdiff_t count = std::ssize(_neededBlockList);
    const bool hasMore = count > mostCells;
    // Ten blocks fill ten cells. Eleven give nine cells and the one for more, which then stands
    // for two blocks, so there are never more than ten places taken.
    for (const BlockKeyAndAmount& block : std::span(_neededBlockList).first(hasMore ? mostCells - 1 : count)) {
        auto& cell = Templates::Instantiate(*_blockCell, _contentRoot.Get(), *_container);
        cell.Owner().SetActive(true);
        cell.LoadContents(block.Key, block.Amount);
    }
    if (hasMore) Templates::Instantiate(*_moreCell, _contentRoot.Get(), *_container).SetActive(true);
}

void ShareHelpSpecialBlockPopupPresenter::FreezePipo() {
    constexpr float framesInSecond = 60;
    const auto& costume = _mypoRecord->PipoCostumeAppearance;
    PipoBaseSkeleton& pipo = _pipo->Skeleton();
    // A player without a costume passes null here, not an empty costume.
    _appearances->ApplyAppearance(pipo, _appearances->ToPipoAppearance(costume ? &*costume : nullptr));
    Animator& animator = *pipo.Animator;
    animator.Play(_pose, 0);
    // A step of no time comes between Play and the real step, so that the pose is entered before
    // time is added to it.
    animator.Update(0);
    // Frame 90 is a step of 1.5 seconds.
    animator.Update(static_cast<float>(_frame) / framesInSecond);
    // Stopped only after the steps, as a speed of 0 before them would keep the pose at its
    // beginning.
    animator.Speed = 0;
}

std::string ShareHelpSpecialBlockPopupPresenter::Link() const {
    return DeepLinkParser::CreateHelpLink(_userRecord->Mid, _segment);
}

std::string ShareHelpSpecialBlockPopupPresenter::HelpText() const {
    std::vector<std::string> names;
    for (const BlockKeyAndAmount& block : _neededBlockList) names.push_back((*_blockDetailTable)[block.Key].CodeName);
    // Two blocks give their code names with a comma between them, then the link on a line of its
    // own. With no blocks the text starts with the line break.
    return Join(",", names) + "\n" + Link();
}

void ShareHelpSpecialBlockPopupPresenter::OnClickShare() {
    const Owned<Texture2D> card = _renderUIIntoTexture->Capture(1);
    OnClickCopyLink();
    ShareSheet::SharePicture(*card, "Image.png");
    // A call for help counts as sharing the attraction: ShareCountUpdateDaemon listens to this
    // event.
    _gameEventBus->OnShareAttraction();
}

void ShareHelpSpecialBlockPopupPresenter::OnClickSave() {
    ShareUtils::SaveTexture(*_renderUIIntoTexture->Capture(1), *_alert);
}
// Copies the names together with the link, whereas the QR code holds the link alone.
void ShareHelpSpecialBlockPopupPresenter::OnClickCopyLink() { ShareUtils::CopyDeepLink(HelpText(), *_alert); }

void ShareHelpSpecialBlockPopupPresenter::Describe(ComponentRecord<ShareHelpSpecialBlockPopupPresenter>& record) {
    using Self = ShareHelpSpecialBlockPopupPresenter;
    // The pose and its frame are described as fields along with the handles, so they are set from
    // outside this code.
    record.Fields<&Self::_blockCell, &Self::_moreCell, &Self::_userName, &Self::_contentRoot, &Self::_pipo,
                  &Self::_qrCodeImage, &Self::_renderUIIntoTexture, &Self::_pose, &Self::_frame>();
    record.Operations<&Self::OnClickShare, &Self::OnClickSave, &Self::OnClickCopyLink>();
    record.Injects<&Self::_fillSpecialBlockContext, &Self::_appearances, &Self::_mypoRecord, &Self::_userRecord,
                   &Self::_blockDetailTable, &Self::_alert, &Self::_gameEventBus, &Self::_container>();
}

namespace {
const RegisterComponent<ShareHelpSpecialBlockPopupPresenter> registeredShareHelpSpecialBlockPopupPresenter;
}

}
