/*
 * Puts together random appearances from weighted pools, and calculates where a walker stands on
 * the edge of a rectangle. An appearance is either a whole preset or a fashion drawn for each
 * part, with accessories added last. The position comes from two clamped waves, one for each axis,
 * shifted so that one rests while the other moves.
 */
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"

#include <array>
#include <cmath>
#include <numeric>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Shapes.h"

namespace Nimb::Game {

namespace {

// Below 1, unlike Random::Value.
float DrawShare() { return std::min(Random::Value(), std::nextafter(1.0f, 0.0f)); }

// The list must not be empty, which both callers check first. Relies on Range leaving out its
// upper bound, and returns a reference into the list.
template <class T>
const T& PickOne(const std::vector<T>& items) {
    return items[static_cast<std::size_t>(Random::Range(0, static_cast<int>(items.size())))];
}

// The weights need not add up to 1. With weights 1, 2, 1 and a draw of 0.5, left starts at 2,
// drops to 1 after the first weight, and is below 2, so index 1 is picked. The final 0 serves
// weights that are all zero, and rounding that carries left past the end.
std::size_t PickWeighted(std::span<const float> weights) {
    float left = DrawShare() * std::accumulate(weights.begin(), weights.end(), 0.0f);
    for (std::size_t i = 0; i < weights.size(); left -= weights[i++]) {
        if (left < weights[i]) return i;
    }
    return 0;
}

float Fraction(float value) { return value - std::floor(value); }

// Up and down again, cut off at both ends.
float SampleWave(float progress, float share) {
    // Rests at 1 and at 0 for half the share each and slopes in between. With a share of 0.5,
    // progress 0 gives 1.5, cut to 1; 0.25 gives 0.5; and 0.5 gives -0.5, cut to 0.
    const float value = (2 * std::abs(Fraction(progress) - 0.5f) - share / 2) / (1 - share);
    // With a share of 1 the division can be zero by zero, and clamp would let the NaN through.
    return std::isnan(value) ? 1 : std::clamp(value, 0.0f, 1.0f);
}

}

OptionalPipoFashionKey VariousRandomPipoAppearanceProvider::PickFashion(
    std::optional<VariousRandomPipoAppearancePartsPoolKey> pool) const {
    if (!pool) return {};
    const auto& fashions = _parts[*pool].FashionKeys;
    if (!fashions.empty()) return PickOne(fashions);
    DebugLogger("VariousRandomPipoAppearanceProvider").Error("풀이 비어있습니다. 빈 값을 리턴합니다.");
    return {};
}

PipoAppearance VariousRandomPipoAppearanceProvider::PickAppearance(const VariousRandomPipoPoolInfo& pool) const {
    // The draw stays below 1, so a rate of 1 always takes a preset and a rate of 0 never does.
    if (!pool.Fixed.empty() && DrawShare() < pool.FixedRate) return _presets[PickOne(pool.Fixed)].Appearance;
    PipoAppearance appearance;
    // The two colours are unwrapped with Value, unlike the parts below, so their pools must be set
    // and not empty.
    appearance.SkinColorFashionKey = PickFashion(pool.SkinColor).Value();
    appearance.HairColorFashionKey = PickFashion(pool.HairColor).Value();
    appearance.HairFashionKey = PickFashion(pool.Hair);
    appearance.EyeFashionKey = PickFashion(pool.Eye);
    appearance.EyebrowFashionKey = PickFashion(pool.Eyebrow);
    appearance.MouthFashionKey = PickFashion(pool.Mouth);
    // A coat takes the place of top and bottom. The presence of the pool decides, so an empty coat
    // pool leaves all three unset.
    if (pool.Coat) {
        appearance.CoatFashionKey = PickFashion(pool.Coat);
    } else {
        appearance.TopFashionKey = PickFashion(pool.Top);
        appearance.BottomFashionKey = PickFashion(pool.Bottom);
    }
    PickAccessories(pool, appearance);
    return appearance;
}

void VariousRandomPipoAppearanceProvider::PickAccessories(const VariousRandomPipoPoolInfo& pool,
                                                          PipoAppearance& appearance) const {
    // Pairs each slot of the appearance with its pool, so that shuffling moves both together and
    // the result is written straight into the appearance.
    std::array accessories{std::pair(&appearance.AccFaceFashionKey, pool.AccFace),
                           std::pair(&appearance.AccBreastFashionKey, pool.AccBreast),
                           std::pair(&appearance.AccWaistFashionKey, pool.AccWaist)};
    Random::Shuffle<std::pair<OptionalPipoFashionKey*, VariousRandomPipoAppearancePartsPoolKey>>(accessories);
    // The index drawn is the number of accessories, 0 to 3, which never exceeds the three slots.
    // The shuffle before it decides which slots those are.
    const std::size_t count = PickWeighted(std::array{pool.AccRate0, pool.AccRate1, pool.AccRate2, pool.AccRate3});
    for (const auto& [worn, parts] : std::span(accessories).first(count)) *worn = PickFashion(parts);
}

Vector2 PipoCalculator::SampleSquareWave(float progress, float ratio) {
    // With a ratio of 0.5, progress 0, 0.25, 0.5 and 0.75 give (1, 1), (1, 0), (0, 0) and (0, 1).
    // The first upright side takes half the ratio.
    return {SampleWave(progress - ratio / 4, ratio), SampleWave(progress + (1 - ratio) / 4, 1 - ratio)};
}

// Progress is a distance along the edge and starts over after a full round. On a route 3 wide and
// 1 high, the round is 8: progress 1 gives (3, 0) and progress 4 gives (0, 0). The position of the
// route itself is not added.
Vector2 PipoCalculator::GetPositionFromProgress(float progress, const Rect& route) {
    const float half = route.width + route.height;
    const Vector2 place = SampleSquareWave(progress / (2 * half), route.height / half);
    return {place.x * route.width, place.y * route.height};
}

}
