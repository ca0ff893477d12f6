#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/Sharing/Fwd.h"

namespace Nimb::Game {

// A player's name, with the number that tells him from others of that name: "Mira#000042".
class UIUserNameText : public Component {
public:
    void SetText(const std::string& userName, SerialTag serialTag);
    void SetText(const std::string& userName) { _nameText->Text = userName; }
    static void Describe(ComponentRecord<UIUserNameText>& record);

private:
    Handle<UIText> _nameText;
};

}
