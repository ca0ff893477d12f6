/*
 * Picks one of three sprites by language and puts it on an image. LocalizedImage does so once, in
 * OnAwake, so a later change of the language does not reach a picture that is already set.
 */
#include "Data/LocalizedUi/LocalizedImage.h"

#include "Data/Texts/Localization.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Data {

namespace {

const RegisterSettings<LocalizedSprite> registeredLocalizedSprite;
const RegisterComponent<LocalizedImage> registeredLocalizedImage;

}

Sprite* LocalizedSprite::GetSpriteByLanguage(NimbLanguage language) const {
    // The handles are told apart by position alone, so their order has to stay.
    return ChooseByLanguage(language, _en, _ko, _ja).Get();
}

Sprite* LocalizedSprite::Localized() const { return GetSpriteByLanguage(LanguageProvider::Get()); }

void LocalizedSprite::Describe(Record<LocalizedSprite>& record) {
    using Self = LocalizedSprite;
    record.Fields<&Self::_en, &Self::_ko, &Self::_ja>();
}

// Both handles have to be filled before the object wakes up.
void LocalizedImage::OnAwake() { _image->Sprite = _localizedSprite->Localized(); }

void LocalizedImage::Describe(ComponentRecord<LocalizedImage>& record) {
    using Self = LocalizedImage;
    record.Fields<&Self::_image, &Self::_localizedSprite>();
}

}
