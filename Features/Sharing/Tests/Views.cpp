/*
 * Tests two small views built from JSON: the name with its number, and the QR code image when it
 * is filled, hidden and filled again.
 */
#include "Engine/Interface/UIText.h"
#include "Features/Sharing/QRCodeImage.h"
#include "Features/Sharing/UIUserNameText.h"
#include "Game/Previews/Tests/ViewTest.h"

namespace Nimb::Game {

class SharingViews : public ViewTest {};

TEST_F(SharingViews, TellPlayersOfOneNameApart) {
    auto& name = Make<UIUserNameText>(R"({"rect":{},"components":{"UIText":{},"UIUserNameText":{"_nameText":"."}}})");
    name.SetText("abc", SerialTag(42));
    // The number is filled up with zeros to six digits.
    EXPECT_EQ("abc#000042", name.GetComponent<UIText>()->Text);
    name.SetText("abc");
    EXPECT_EQ("abc", name.GetComponent<UIText>()->Text);
}

TEST_F(SharingViews, KeepOneCode) {
    auto& code = Make<QRCodeImage>(R"({"rect":{},"components":{"UIImage":{},"QRCodeImage":{"_image":"."}}})");
    const UIImage& image = *code.GetComponent<UIImage>();
    code.SetQRCode("short");
    // A handle does not keep the texture alive, so it turns false below once the second code has
    // replaced the first.
    const Handle<Texture> first = image.Sprite->Texture();
    code.HideQRCode();
    EXPECT_FALSE(code.Owner().IsActiveSelf());
    code.SetQRCode(std::string(200, 'a'));
    EXPECT_FALSE(first);
    EXPECT_TRUE(code.Owner().IsActiveSelf());
    // A longer text needs more squares, so the picture grows with it.
    EXPECT_GT(image.Sprite->Rect().width, 300);
}

}
