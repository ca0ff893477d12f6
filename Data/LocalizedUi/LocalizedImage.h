#pragma once

#include "Base/Types/PlayerTypes.h"
#include "Data/LocalizedUi/Fwd.h"
#include "Engine/Interface/UIImage.h"

namespace Nimb::Data {

// A picture that differs by language. All but Korean and Japanese share the English one.
class LocalizedSprite : public Asset {
public:
    Sprite* GetSpriteByLanguage(NimbLanguage language) const;
    // For the current language.
    Sprite* Localized() const;
    static void Describe(Record<LocalizedSprite>& record);

private:
    Handle<Sprite> _en, _ko, _ja;
};

// Shows the sprite of the current language from the moment that its object is first active.
class LocalizedImage : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<LocalizedImage>& record);

private:
    Handle<UIImage> _image;
    Handle<LocalizedSprite> _localizedSprite;
};

}
