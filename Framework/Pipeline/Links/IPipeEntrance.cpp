/*
 * Raises the error for links that do not fit together, naming the dynamic type of the entrance
 * rather than its interface.
 */
#include "Framework/Pipeline/Links/IPipeEntrance.h"

#include "Engine/Core/Errors.h"
#include "Engine/Core/TypeName.h"

namespace Nimb::Framework {

void ThrowUnfitEntrance(const IPipeEntrance<>& entrance, const std::type_info& wanted) {
    throw InvalidCastException("형변환에 실패했습니다: from=" + TypeName(typeid(entrance)) +
                               " to=" + FullTypeName(wanted));
}

}
