/*
 * Shows a user name, if wanted with a serial number behind it that tells players of the same name
 * apart.
 */
#include "Features/Sharing/UIUserNameText.h"

#include <fmt/format.h>

namespace Nimb::Game {

namespace {
const RegisterComponent<UIUserNameText> registeredUIUserNameText;
}

void UIUserNameText::SetText(const std::string& userName, SerialTag serialTag) {
    // The width of six is a minimum; longer numbers are written in full.
    SetText(fmt::format("{}#{:06}", userName, serialTag.GetValue()));
}

void UIUserNameText::Describe(ComponentRecord<UIUserNameText>& record) { record.Fields<&UIUserNameText::_nameText>(); }

}
