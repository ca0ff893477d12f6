/*
 * Declares the list of a blueprint's buyers and the cell that shows one of them. The list keeps
 * the buyers and supplies the cells, and each cell reports a changed follow state back to it
 * through a callback.
 */
#pragma once

#include <functional>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Game/Rules/Blueprints/BlueprintInteractionApiService.h"

namespace Nimb::Game {

// Who has bought a blueprint.
class UIBlueprintInteractionUserListPresenter : public Component {
public:
    void LoadContents(std::vector<BlueprintBuyer> buyers);

    void OnAwake() override;
    static void Describe(ComponentRecord<UIBlueprintInteractionUserListPresenter>& record);

private:
    ListViewItem* GetCell(int index);
    void HandleChangedFollowing(Mid mid, bool isFollowed);

    Handle<ListView> _listView;
    Handle<SceneObject> _emptyCover;
    // Passed to InjectOnce for each item, as the cells only come into being when the ListView asks
    // for them.
    Container* _container = nullptr;

    std::vector<BlueprintBuyer> _buyers;
};

// One row of the list. It is used for different buyers in turn, so LoadContents can be called
// again even while a follow request is running.
class UIBlueprintInteractionUserListCellPresenter : public Component {
public:
    // Gets the player's Mid and whether he is followed now. It has to be set before the follow
    // button is used, as calling an empty std::function throws.
    std::function<void(Mid, bool)> OnChangedFollowing;

    void LoadContents(const BlueprintBuyer& buyer);
    void HandleOnClickProfile();
    void HandleOnClickFollow();
    static void Describe(ComponentRecord<UIBlueprintInteractionUserListCellPresenter>& record);

private:
    Task<> FollowOrUnfollowAsync();
    void ShowFollowing() const;

    Handle<UIUserProfilePresenter> _userProfile;
    // Its states: followed, and not. Hidden as long as nobody can be followed.
    Handle<Framework::SimpleFSMController> _followingFSMController;
    IUserProfilePopupOpener* _userProfilePopupOpener = nullptr;
    Optional<IFollowService> _followService;
    const UserRecord* _player = nullptr;

    BlueprintBuyer _buyer;
    OneFlow _flow;
};

}
