/*
 * Fills a card with a blueprint's maker, name, preview, values and QR code, and lets the player
 * share it, save it or copy its link. LoadContents keeps the contents, from which the link and the
 * share report are made later, so it has to come before any click. The QR code and the copied text
 * hold the same link. Sharing and saving both get their picture from Capture, which changes the
 * look of the card while it works.
 */
#include "Features/Sharing/Cards/ShareBlueprintPopupPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Features/Sharing/Links/DeepLinkParser.h"
#include "Features/Sharing/QRCodeImage.h"
#include "Features/Sharing/ShareUtils.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Pictures/CameraPictures.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

void ShareBlueprintPopupPresenter::LoadContents(Contents blueprint) {
    _blueprint = std::move(blueprint);
    _creatorLicensePresenter->LoadContents(_blueprint.Maker);
    SetText(_blueprintNameText, _blueprint.Name);
    // For a structure that the repository doesn't know, only the maker and the name are filled in,
    // and ShowBuilding is not reached.
    if (const auto known = _structureModelRecordRepo->TryGetStructure(_blueprint.Guid)) {
        ShowBuilding(_replacementBlockTable->CreateStructureWithOriginalBlocks(known->StructureModel));
    }
}

void ShareBlueprintPopupPresenter::ShowBuilding(const StructureModel& structure) {
    _buildingPreviewImage->LoadBlueprint(structure, _blueprint.BuildingKey);
    _buildingSizePresenter->LoadContents(_blueprint.BuildingKey, UIBuildingSizePresenter::Tooltip::Hidden);
    // Both numbers below are exchanged from this one price, which is taken from the same structure
    // as the preview.
    const BlockPiece price = _buildingConstructPriceChecker->CalculateBlockNodeTotalPrice(structure.Blocks());
    SetText(_veskMasterExpText, _blockPieceSettings->ExchangeBlockPieceToVeskMasterExp(price));
    SetText(_greenEssenceText, _blockPieceSettings->ExchangeBlockPieceToGreenEssence(price));
    _qrCodeImage->SetQRCode(Link());
}

std::string ShareBlueprintPopupPresenter::Link() const {
    return DeepLinkParser::CreateBlueprintLink(_blueprint.Maker.Mid(), _blueprint.Guid);
}

Owned<Texture2D> ShareBlueprintPopupPresenter::Capture() {
    // Without a transition, because the picture is taken at once and would otherwise catch the
    // card between two looks.
    _cardLook->SetStateWithoutTransition(static_cast<int>(CardLook::Capture));
    // Runs its action when it is destroyed, which is after the picture has been made, and also if
    // the capture throws. It needs a name, since a temporary would put the look back before the
    // capture.
    const Subscription back([this] { _cardLook->SetStateWithoutTransition(static_cast<int>(CardLook::Screen)); });
    return _renderUIIntoTexture->Capture(1);
}

void ShareBlueprintPopupPresenter::OnClickShare() {
    const Owned<Texture2D> card = Capture();
    OnClickCopyLink();
    // The player may have closed the popup when he comes back, or even the scene, with which the alert goes.
    const auto shared = [guid = _blueprint.Guid, events = _gameEventBus, alert = Handle(_alert)](
                            ShareSheet::Result result, const std::string& target) {
        // The log needs nothing from the popup or the scene, so it is written for each result that
        // arrives. The event needs the bus, whose bare pointer cannot tell whether it is still
        // there, so the handle of the alert answers for it.
        ClientLogger::ShareBlueprint(guid, result, target);
        if (alert) events->OnShareBlueprint();
    };
    ShareSheet::SharePicture(*card, "Image.png", shared);
}

// The temporary picture lives until the end of the statement, so it lasts for the whole call to
// SaveTexture.
void ShareBlueprintPopupPresenter::OnClickSave() { ShareUtils::SaveTexture(*Capture(), *_alert); }
void ShareBlueprintPopupPresenter::OnClickCopyLink() { ShareUtils::CopyDeepLink(Link(), *_alert); }

void ShareBlueprintPopupPresenter::Describe(ComponentRecord<ShareBlueprintPopupPresenter>& record) {
    using Self = ShareBlueprintPopupPresenter;
    record.Fields<&Self::_creatorLicensePresenter, &Self::_blueprintNameText, &Self::_veskMasterExpText,
                  &Self::_greenEssenceText, &Self::_buildingPreviewImage, &Self::_buildingSizePresenter,
                  &Self::_qrCodeImage, &Self::_cardLook, &Self::_renderUIIntoTexture>();
    record.Operations<&Self::OnClickShare, &Self::OnClickSave, &Self::OnClickCopyLink>();
    record.Injects<&Self::_buildingConstructPriceChecker, &Self::_blockPieceSettings, &Self::_replacementBlockTable,
                   &Self::_structureModelRecordRepo, &Self::_gameEventBus, &Self::_alert>();
}

namespace {
const RegisterComponent<ShareBlueprintPopupPresenter> registeredShareBlueprintPopupPresenter;
}

}
