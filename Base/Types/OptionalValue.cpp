/*
 * Supplies the parts of the optional types that need complete engine types: the failure for an
 * absent value, the tolerant comparisons and the record descriptions. The template bodies are
 * here, so the instances at the end are the ones that can be linked.
 */
#include "Base/Types/OptionalValue.h"

#include "Base/Numbers/NearlyEqual.h"
#include "Engine/Core/Color.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Vector.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Base {

namespace {

// About 0.00001 squared. Red differing by 0.001 alone gives 0.000001, which is larger, so those
// colours count as different.
constexpr float smallestSquaredDifference = 9.9999994e-11F;

}

void ThrowNoValue() { throw MissingObjectException("값이 없는데 참조하려했습니다."); }

bool IsSameValue(const Color& left, const Color& right) {
    const float r = left.r - right.r, g = left.g - right.g, b = left.b - right.b, a = left.a - right.a;
    return r * r + g * g + b * b + a * a < smallestSquaredDifference;
}

bool IsSameValue(const Vector3& left, const Vector3& right) { return AreNearlyEqual(left, right); }

template <class T>
void OptionalValue<T>::Describe(Record<OptionalValue>& record) {
    using Self = OptionalValue;
    // The stored value is recorded even when absent, so it survives saving and loading.
    record.Field("_hasValue", &Self::_hasValue);
    record.Field("_value", &Self::_value);
}

template <class T, class Number>
void OptionalStrongType<T, Number>::Describe(Record<OptionalStrongType>& record) {
    record.Field("_container", &OptionalStrongType::_container);
}

// Describe for another type needs its own line here, or linking fails wherever it is used.
template class OptionalValue<bool>;
template class OptionalValue<int>;
template class OptionalValue<std::int64_t>;
template class OptionalValue<Color>;
template class OptionalValue<Vector3>;
template class OptionalStrongType<CostumeItemKey, std::int64_t>;
template class OptionalStrongType<PipoFashionKey, std::int64_t>;
template class OptionalStrongType<PipoPresetKey, std::int64_t>;
template class OptionalStrongType<UtcTime, std::int64_t>;
template class OptionalStrongType<VillageSiteIndex, int>;

}
