/*
 * Declares the cell of a search result, which passes a click on its home button to whoever filled
 * it.
 */
#pragma once

#include <functional>

#include "Features/Profiles/Social/Follows/UISocialUserCellPresenterBase.h"

namespace Nimb::Model {
struct ISomeoneVillageVisitInfoProvider;
}

namespace Nimb::Game {

// Whoever was found can be visited, unless the player is there.
class UISocialUserSearchCellPresenter : public UISocialUserCellPresenterBase {
public:
    using VisitAction = std::function<void(Mid mid)>;

    void LoadContents(const Model::UserInfoRecord& user, VisitAction callback);
    void HandleOnClickHome() { _callback(UserInfoRecord.Mid()); }
    static void Describe(ComponentRecord<UISocialUserSearchCellPresenter>& record);

private:
    Handle<SceneObject> _homeButton;
    const Model::ISomeoneVillageVisitInfoProvider* _visitInfo = nullptr;
    // Empty until LoadContents, which has to come before a click: an empty std::function throws
    // when called.
    VisitAction _callback;
};

}
