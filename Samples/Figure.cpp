/*
 * Dresses a figure of blocks by a costume number. The number travels from the costume key through
 * TopFashionKey to Dress, so ApplyAppearance needs an appearance with that key set.
 */
#include "Samples/Figure.h"

namespace Nimb::Samples {

using namespace Framework;

namespace {

constexpr Color Cloth[] = {{0.91f, 0.42f, 0.38f}, {0.30f, 0.62f, 0.86f}, {0.95f, 0.76f, 0.30f}, {0.45f, 0.74f, 0.47f}};

}

PipoAppearance Figure::GenerateOnlyOnePartsAppearance(CostumeItemKey key, std::optional<PipoFashionKey>) const {
    PipoAppearance appearance;
    appearance.TopFashionKey = PipoFashionKey(key.GetValue());
    return appearance;
}

void Figure::ApplyAppearance(IPipoBaseSkeleton&, const PipoAppearance& appearance) const {
    // The interface is const, but dressing replaces the children.
    auto& self = const_cast<Figure&>(*this);
    while (GetTransform().ChildCount() > 0) DestroyImmediate(&GetTransform().GetChild(0).Owner());
    self.Dress(appearance.TopFashionKey.Value().GetValue());
}

void Figure::Dress(int costume) {
    // Costume 7 takes colour 3, and 7 % 3 = 1 adds a scarf in colour 0. The number must not be
    // negative.
    const Color color = Cloth[costume % 4];
    Transform* self = &GetTransform();
    Add("Legs", self, {0, 0, 0}, {1.1f, 0.9f, 0.7f}, {0.35f, 0.38f, 0.48f});
    Add("Body", self, {0, 0.9f, 0}, {1.5f, 1.4f, 0.9f}, color);
    Add("Head", self, {0, 2.3f, 0}, {1.3f, 1.2f, 1.2f}, {0.98f, 0.84f, 0.72f});
    if (costume % 3 == 0) Add("Hat", self, {0, 3.5f, 0}, {1.5f, 0.4f, 1.4f}, color);
    if (costume % 3 == 1) Add("Scarf", self, {0, 2.1f, 0}, {1.6f, 0.3f, 1.1f}, Cloth[(costume + 1) % 4]);
}

}
