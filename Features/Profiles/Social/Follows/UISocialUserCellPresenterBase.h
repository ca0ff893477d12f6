#pragma once

#include "Engine/Interface/UIText.h"
#include "Features/Profiles/Social/UISocialCellBase.h"

namespace Nimb::Game {

class UIMypoProfileImageWithNamePresenter;

// A player by his face, his name, and the number that tells him from others of that name.
class UISocialUserCellPresenterBase : public UISocialCellBase {
public:
    static void Describe(ComponentRecord<UISocialUserCellPresenterBase>& record);

protected:
    void LoadContentsInternal(const Model::UserInfoRecord& user);

private:
    Handle<UIMypoProfileImageWithNamePresenter> _userProfilePresenter;
    Handle<UIText> _serialTagText;
};

}
