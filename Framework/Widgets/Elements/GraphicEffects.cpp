/*
 * Greys out a widget with its shadows, and draws an image that also covers everything around it.
 * The grayscale part switches effects on and off but has to recolour shadows itself, so it keeps
 * their first colours to go back to. The hole adds four quads to the vertices of its image.
 */
#include "Framework/Widgets/Elements/GraphicEffects.h"

namespace Nimb::Framework {

void UIElementGrayscale::SetGrayscale(bool isGrayscale) {
    // Saved only once, or a second call would take the greys for the original colours.
    if (_originalColors.empty()) {
        for (const auto& shadow : _shadows) _originalColors.push_back(shadow->EffectColor);
    }
    for (const auto& effect : _effects) effect->SetEnabled(isGrayscale);
    for (std::size_t i = 0; i < _shadows.size(); ++i) {
        const Color color = _originalColors[i];
        // The weights add up to 1, so white stays white, while pure red becomes a grey of 0.299.
        // Alpha is kept.
        const float gray = 0.299f * color.r + 0.587f * color.g + 0.114f * color.b;
        _shadows[i]->EffectColor = isGrayscale ? Color{gray, gray, gray, color.a} : color;
    }
}

void UIElementGrayscale::RegisterAllInChildren() {
    const auto effects = Owner().GetComponentsInChildren<GrayscaleEffect>(Inactive::Included);
    const auto shadows = Owner().GetComponentsInChildren<ShadowEffect>(Inactive::Included);
    _effects.assign(effects.begin(), effects.end());
    _shadows.assign(shadows.begin(), shadows.end());
    // The saved colours belong to the old list by index, so the next SetGrayscale has to save them
    // anew.
    _originalColors.clear();
}

void UIElementGrayscale::Describe(ComponentRecord<UIElementGrayscale>& record) {
    using Self = UIElementGrayscale;
    record.Fields<&Self::_effects, &Self::_shadows>();
    record.Operations<&Self::SetGrayscale>();
}

void UIElementHole::Populate(VertexList& vertices) {
    UIImage::Populate(vertices);
    // Farther than any screen.
    constexpr float far = 2147483648.f;
    const Rect hole = Rectangle().GetRect();
    // Corner by corner, since a rectangle so large would lose the edge of the hole by its width.
    const auto cover = [&](Vector2 min, Vector2 max) {
        const auto corner = [&](float x, float y) { return InterfaceVertex{{x, y, 0}, {}, Color32(Color)}; };
        vertices.AddQuad({corner(min.x, min.y), corner(min.x, max.y), corner(max.x, max.y), corner(max.x, min.y)});
    };
    // Left and right reach all the way up and down, and the other two fill only the width of the
    // hole, so no quads overlap and a translucent colour stays even. For a hole from {-50, -20} to
    // {50, 20}, the third quad spans x from -50 to 50 and ends at y = -20.
    cover({-far, -far}, {hole.Min().x, far});
    cover({hole.Max().x, -far}, {far, far});
    cover({hole.Min().x, -far}, {hole.Max().x, hole.Min().y});
    cover({hole.Min().x, hole.Max().y}, {hole.Max().x, far});
}

namespace {
const RegisterComponent<UIElementGrayscale> registeredUIElementGrayscale;
const RegisterComponent<UIElementHole> registeredUIElementHole;
}

}
