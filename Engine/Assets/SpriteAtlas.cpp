#include "Engine/Assets/SpriteAtlas.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

const RegisterSettings<SpriteAtlas> registeredSpriteAtlas;

}

Event<const std::string&, const SpriteAtlas::Answer&>& SpriteAtlas::OnRequested() {
    static Event<const std::string&, const Answer&> event;
    return event;
}

void SpriteAtlas::Describe(Record<SpriteAtlas>& record) {
    using Self = SpriteAtlas;
    record.Field("texture", &Self::Texture);
    record.Field("sprites", &Self::Sprites);
}

}
