/*
 * Words the failures of server calls and throws when a caller reads what a failed one lacks.
 */
#include "Base/Types/Response.h"

namespace Nimb::Base {

RpcException::RpcException(Base::StatusCode statusCode, const std::string& detail)
    : Exception(detail + " (" + EnumName(statusCode) + ")"), StatusCode(statusCode), Detail(detail) {}

void ThrowNoResult() { throw Exception("실패한 결과를 조회하려 했습니다."); }
void ThrowNoRequestTime() { throw Exception("요청에 실패했는데 RequestTime에 접근하려했습니다."); }

UtcTime ResponseBase::RequestTime() const {
    if (Failed()) ThrowNoRequestTime();
    return _requestTime;
}

// Only for failed responses, since on success there is no Exception to read.
std::string ResponseBase::ErrorText() const { return Exception->Message(); }

}
