/*
 * Fills a notice with a name, a text and a picture that is loaded by its address. The texts are
 * set at once, while the image is handed the load itself and a placeholder setting, so nobody
 * waits here.
 */
#include "Framework/Screens/Notices/UINoticeImage.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Screens/Notices/NoticeEnd.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UINoticeImage, NoticeEnd> registeredUINoticeImage("UINoticeImage", ScreenKind::Notice);
}

void UINoticeImage::LoadContents(std::string assetRef, const std::string& name, const std::string& text) {
    _image->SetSpriteAsync(AssetCatalog::Instance().LoadAsync<Sprite>(std::move(assetRef)), Placeholder::Shown);
    _name->Text = name;
    _text->Text = text;
}

void UINoticeImage::Describe(ComponentRecord<UINoticeImage>& record) {
    using Self = UINoticeImage;
    record.Fields<&Self::_image, &Self::_name, &Self::_text>();
}

}
