#pragma once

#include <string>

#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

enum class Placeholder { Skipped, Shown };

// An image whose sprite comes later. Of several requests only the last one counts.
class UIElementImageAsync : public Component {
public:
    // Null stands for the fallback sprite, here and in the results of tasks.
    void SetSprite(Sprite* sprite);
    // Ends when the sprite is shown, or no longer wanted. A failure is logged and shows the fallback sprite.
    Task<> SetSpriteAsync(Task<Sprite*> sprite, Placeholder placeholder);
    Task<> SetCataloguedSpriteAsync(std::string address, Placeholder placeholder);
    void CancelSetSpriteRequest() { ++_version; }
    // A sprite that is on its way still replaces this one.
    void SetSpriteImage(Sprite* sprite);

    void SetImage(UIImage& image) { _image = image; }
    void OnAwake() override;
    static void Describe(ComponentRecord<UIElementImageAsync>& record);

private:
    Handle<UIImage> _image;
    Handle<Sprite> _placeholder;
    Handle<Sprite> _fallbackSprite;
    int _version = 0;
};

}
