#pragma once

#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Profiles/MypoPortrait.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// The face of any player, with his name below it.
class UIMypoProfileImageWithNamePresenter : public Component {
public:
    void LoadContents(const UserInfoRecord& user);
    static void Describe(ComponentRecord<UIMypoProfileImageWithNamePresenter>& record);

private:
    Handle<MypoPortrait> _imagePresenter;
    Handle<UIText> _nameText;
};

}
