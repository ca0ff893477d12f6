#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/VertexEffects.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Takes the colours of a whole widget away, and of its shadows too.
class UIElementGrayscale : public Component {
public:
    void SetGrayscale(bool isGrayscale);
    // For those who set the object up.
    void RegisterAllInChildren();
    static void Describe(ComponentRecord<UIElementGrayscale>& record);

private:
    std::vector<Handle<GrayscaleEffect>> _effects;
    std::vector<Handle<ShadowEffect>> _shadows;
    // Of the shadows, from before the first change.
    std::vector<Color> _originalColors;
};

// Also covers all that is outside of it.
class UIElementHole : public UIImage {
public:
    void Populate(VertexList& vertices) override;
    static void Describe(ComponentRecord<UIElementHole>& record) { record.Extends<UIImage>(); }
};

}
