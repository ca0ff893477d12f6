/*
 * Declares the popup card that presents one blueprint for sharing. The contents are handed over by
 * value and kept, so later clicks don't depend on the caller's data. Prices, settings and
 * structures are reached through const pointers and only read, while the event bus and the alert
 * can be changed through theirs.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/Sharing/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// A card with a blueprint and the way to it, as players send it to others.
class ShareBlueprintPopupPresenter : public Component {
public:
    struct Contents {
        BlueprintGuid Guid;
        std::string Name;
        // The type is qualified because the member has the same name and would hide it within the
        // struct.
        Base::BuildingKey BuildingKey;
        UserInfoRecord Maker;
    };

    void LoadContents(Contents blueprint);
    void OnClickShare();
    void OnClickSave();
    void OnClickCopyLink();
    static void Describe(ComponentRecord<ShareBlueprintPopupPresenter>& record);

private:
    // The second one is for pictures.
    enum class CardLook { Screen, Capture };

    void ShowBuilding(const StructureModel& structure);
    std::string Link() const;
    // The caller owns the picture. The card is back in its screen look when this returns.
    Owned<Texture2D> Capture();

    Handle<UICreatorLicensePresenter> _creatorLicensePresenter;
    Handle<UIText> _blueprintNameText, _veskMasterExpText, _greenEssenceText;
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    Handle<UIBuildingSizePresenter> _buildingSizePresenter;
    Handle<QRCodeImage> _qrCodeImage;
    Handle<Framework::SimpleFSMController> _cardLook;
    Handle<RenderUIIntoTextureBehaviour> _renderUIIntoTexture;
    const BuildingConstructPriceChecker* _buildingConstructPriceChecker = nullptr;
    const Data::BlockPieceSettings* _blockPieceSettings = nullptr;
    const ReplacementBlockTable* _replacementBlockTable = nullptr;
    const Network::StructureModelRecordRepo* _structureModelRecordRepo = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Framework::Alert* _alert = nullptr;

    Contents _blueprint;
};

}
