/*
 * Declares the popup that shows one published blueprint in three views. Describe lists what is
 * bound and injected, Construct subscribes to the events, and LoadContents then supplies the
 * blueprint on which the click handlers rely. The handlers share _blueprint, _structure and the
 * two flags that tell which lists are already loaded. Enum values go to the state controllers as
 * plain numbers, so the order of the enumerators matters.
 */
#pragma once

#include <memory>

#include "Base/Records/StructureModel.h"
#include "Data/Preferences/Likes.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// All that there is to know of a blueprint: its building, its blocks and its buyers.
class UIBlueprintDetailPopupPresenter : public Component, public Framework::IPopupRefresh {
public:
    // Injected as a single pointer. The members are references, so whatever they refer to has to
    // outlive the popup.
    struct Services {
        BlueprintDetailPopupServant& Servant;
        Network::StructureModelRecordRepo& Structures;
        const ReplacementBlockTable& ReplacementBlocks;
        const Data::BlueprintSettings& BlueprintSettings;
        const WalletRecord& Wallet;
        BlueprintLikeRegistry& Likes;
        IBlueprintInteractionApiService& Buyers;
        BlueprintSourceTooltipService& SourceTooltips;
        IUserProfilePopupOpener& Profiles;
        Framework::PopupOpener& Popups;
    };

    // Has to come before any click or Refresh, as these read _blueprint. The popup shares
    // ownership of the record, which therefore stays valid while it is shown.
    void LoadContents(std::shared_ptr<PublishedBlueprintRecord> blueprint, UserInfoRecord originMaker,
                      NameEditable nameEditable);
    void Refresh() override;

    void HandleOnClickGoToBuildingPreview() { _views->SetStateWithoutTransition(static_cast<int>(View::Building)); }
    void HandleOnClickBlockList();
    void HandleOnClickBuyerList();
    void HandleOnClickLike();
    void HandleOnClickBuyBlueprint();
    void HandleOnClickOriginMaker();
    void HandleOnClickShare();
    void HandleOnClickNameChange();

    // Ends the subscriptions made in Construct, whose lambdas hold this and must not be called on
    // a destroyed popup.
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIBlueprintDetailPopupPresenter>& record);

private:
    // The states of the controllers, in their order.
    enum class View { Building, Blocks, Buyers };
    // Serves both as a state of _blueprintType, with Player as 0, OtherPlayer as 1 and Game as 2,
    // and as the basis on which ShowChanges picks the buttons.
    enum class Maker { Player, OtherPlayer, Game };
    enum class PurchaseButton { Own, Buyable, NotForSale };
    enum class LikeButton { Hidden, CanLike, Done };

    void Construct(BlueprintEventBus& events, TransactionNotifier& notifier);
    Maker MakerOf() const;
    void ShowMaker() const;
    void ShowStructure();
    // What can change while the popup is open.
    void ShowChanges() const;
    Task<> ShowBuyersAsync();
    Task<> LikeAsync();
    Task<> ChangeNameAsync();

    // The first four take values of the enums above. _ownerProfile has none: it gets 1 for a
    // preset and 0 for a player's blueprint.
    Handle<Framework::SimpleFSMController> _views, _blueprintType, _purchaseButton, _likeButton, _ownerProfile;
    Handle<UICreatorLicensePresenter> _creatorLicense;
    Handle<Framework::UIElementHjwIcon> _hjwIcon;
    Handle<UIText> _blueprintNameText, _blueprintCreateTimeText;
    Handle<UIBlueprintGrade> _blueprintGrade;
    Handle<BuildingPreviewImage> _buildingPreview;
    Handle<Framework::UIElementPrice> _blockPiecePrice;
    Handle<UIBlockListPresenter> _blockList;
    Handle<UIBlueprintInteractionUserListPresenter> _interactionUserList;
    Handle<UIBlueprintDetailSummeryPresenter> _detailSummery;
    Handle<UIBlueprintInteractionCountPresenter> _likeCountPresenter;
    Handle<SceneObject> _shareButton, _nameChangeButton, _topCurrencyList;
    Handle<ParticleSystem> _likeEffect;
    const Services* _services = nullptr;
    Optional<IShareBlueprintPopupOpener> _shareBlueprintPopupOpener;

    std::shared_ptr<PublishedBlueprintRecord> _blueprint;
    UserInfoRecord _originMaker;
    // With original blocks in place of their replacements.
    StructureModel _structure;
    // True from the first showing of the block list onwards; until then Refresh leaves the list
    // alone.
    bool _hasBlocks = false;
    // True once the buyers have been fetched. Later showings reuse them without a new request, so
    // they are as they were at the first one.
    bool _hasBuyers = false;
    // Shared by fetching the buyers, liking and renaming, but not by the purchase.
    OneFlow _flow;
    Subscriptions _subscriptions;
};

}
