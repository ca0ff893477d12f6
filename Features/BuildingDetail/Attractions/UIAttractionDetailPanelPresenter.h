/*
 * Declares the detail panel, which joins two roles: a building panel that can move on to other
 * segments, and an IAttractionPanel that an opener can load again with another attraction. It
 * keeps no segment or info record of its own; the segment comes from the base class, and the info
 * goes on to the child presenters. The click handlers are public because Describe registers them
 * as operations.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingDetail/Attractions/IAttractionPanel.h"
#include "Features/BuildingDetail/UIBuildingDetailPanel.h"
#include "Game/Openers/Attractions.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/Details.h"

namespace Nimb::Network {
struct IBuildingManagementApi;
}

namespace Nimb::Game {

class UIAttractionFactsPresenter;
class UIAttractionFillCompleteRewardPresenter;
class UIAttractionMakersPresenter;

// All about a finished attraction of the player, and what he can do with it.
class UIAttractionDetailPanelPresenter : public UIBuildingDetailPanel, public IAttractionPanel {
public:
    // Fixed for the class, so whoever holds an IAttractionPanel can tell this one from the filling
    // and gift panels.
    AttractionPanelType Type() const override { return AttractionPanelType::Detail; }
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                      std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) override;
    void Purge() override;
    // Celebrates that the last special block is there.
    Task<> PlayIntroTimelineAsync(GreenEssence greenEssence, VeskMasterExp veskMasterExp, bool showMailNotice);

    void HandleOnClickSetSignature();
    void HandleOnClickStartRenovation();
    void HandleOnClickPipoPlacementMode();
    void HandleOnClickShowUsedBlockList();
    void OnClickShareTimelapse();
    static void Describe(ComponentRecord<UIAttractionDetailPanelPresenter>& record);

private:
    // With GoTo this is what the base panel needs from its subclass: where one can go, and how to
    // get there.
    SegmentNavigator& Navigator() const override;
    void GoTo(std::shared_ptr<SegmentRecord> segmentRecord) override;

    // Compares with the segment shown now, so it is valid only after LoadContents.
    bool IsSignatureBuilding() const;
    Task<> SetSignatureAsync();
    Task<> ShareAsync();

    Handle<UIAttractionMakersPresenter> _makers;
    Handle<UIAttractionFactsPresenter> _facts;
    Handle<Framework::SimpleFSMController> _signatureState;
    // Only there after the last special block.
    Handle<UIAttractionFillCompleteRewardPresenter> _fillCompleteReward;
    const SegmentRecordSet* _segmentRecordSet = nullptr;
    const PipoMannequinRecordSet* _pipoMannequinRecordSet = nullptr;
    AttractionNavigator* _navigator = nullptr;
    IAttractionPanelOpener* _attractionPanelOpener = nullptr;
    Network::IBuildingManagementApi* _buildingManagementApi = nullptr;
    Transactor* _transactor = nullptr;
    const RectLightWallBlingEffectFactory* _lightWalls = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::UINoticeOpener* _noticeOpener = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    // These four may be empty. Each handler tests its own before use and pops a notice if it is
    // not there.
    Optional<IRenovationBuildEnterFlow> _renovationBuildEnterFlow;
    Optional<IBuildModeStarter> _buildModeStarter;
    Optional<IBlockListPopupOpener> _blockListPopupOpener;
    Optional<IShareAttractionPopupOpener> _shareAttractionPopupOpener;
    // Empty until a signature is set successfully, then owned and reused by this panel.
    Owned<SegmentLightWall> _lightWall;
    // Shared by GoTo and the five click handlers, so that their tasks all start through one place.
    OneFlow _flow;
};

}
