#pragma once

#include <optional>
#include <vector>

#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Game/Previews/Blueprints/UIPublishedBlueprintCellPresenterBase.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// A blueprint that is for sale. Its popup opens by a tap, once its blocks are there.
class UIBlueprintMarketCellPresenter : public UIPublishedBlueprintCellPresenterBase {
public:
    // Without its maker, he is asked for when the popup opens.
    void LoadContents(std::shared_ptr<BlueprintRecord> blueprint, std::optional<UserInfoRecord> originMaker);
    bool LoadContentsAsLoading(const BlueprintRecord& blueprint) override;
    void HandleOnClick();
    static void Describe(ComponentRecord<UIBlueprintMarketCellPresenter>& record);

private:
    // Of the whole cell: in the magazine, among the best of a market, and elsewhere.
    enum class Look { Magazine, Best, Usual };

    Look LookOf(const BlueprintRecord& blueprint) const;
    void ShowPrice(int blockCount) const;
    Task<> OpenDetailPopupAsync();

    Handle<UIBlueprintInteractionCountPresenter> _interactionCountPresenter;
    Handle<UIText> _sizeText;
    Handle<Framework::UIElementPrice> _price;
    // Its states: of the game itself, and of players. These two may be missing.
    Handle<Framework::SimpleFSMController> _blueprintTypeFSMController, _simpleFSMController;
    bool _isBest = false;
    const BlueprintSettings* _blueprintSettings = nullptr;
    const WalletRecord* _walletRecord = nullptr;
    const AttractionBuildingTable* _attractionBuildingTable = nullptr;
    Network::StructureModelRecordRepo* _structureModelRecordRepo = nullptr;
    IBlueprintDetailPopupOpener* _blueprintDetailPopupOpener = nullptr;
    Network::IUserQueryApi* _userQueryApi = nullptr;

    std::optional<UserInfoRecord> _originMaker;
    bool _isLoaded = false;
    OneFlow _open;
};

// The one or two cells of a row.
class UIBlueprintMarketGroupCellPresenter : public Component {
public:
    void LoadContents(const BlueprintListItem& blueprints);
    static void Describe(ComponentRecord<UIBlueprintMarketGroupCellPresenter>& record);

private:
    std::vector<Handle<UIBlueprintMarketCellPresenter>> _presenters;
};

}
