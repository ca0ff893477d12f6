/*
 * Gives rows about a player a common tap handler.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/Profiles/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// A row about another player, which leads to his profile.
class UISocialCellBase : public Component {
public:
    void HandleOnClick();
    static void Describe(ComponentRecord<UISocialCellBase>& record);

protected:
    // Derived rows must fill this before a tap, as HandleOnClick takes the Mid from it.
    Model::UserInfoRecord UserInfoRecord;

private:
    const UserRecord* _player = nullptr;
    IUserProfilePopupOpener* _userProfilePopupOpener = nullptr;
    Framework::Alert* _alert = nullptr;
};

}
