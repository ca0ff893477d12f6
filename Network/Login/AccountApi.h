/*
 * Declares the account calls as an interface and the class that implements it over a sender. Each
 * call that can be refused in an expected way has its own error enum, which is part of its result
 * type, so callers see which cases they have to handle. Creating a login context is left to the
 * class, so code that holds just the interface has to be given one.
 */
#pragma once

#include "Base/Types/PlayerTypes.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Login/LoginContext.h"
#include "Network/Requests/ResultTypes.h"

namespace Nimb::Network {

enum class RegisterError { SVR_ERROR_50004_ALREADY_EXIST_USER };
using RegisterApiResult = TrySendResponse<Protocol::ProtoRegisterRes, RegisterError>;

enum class CheckValidUserNameError { SVR_ERROR_30006_USERNAME_UNAVAILABLE };
using CheckValidUserNameApiResult = TrySendResponse<Protocol::ProtoCheckValidUserNameRes, CheckValidUserNameError>;

// The calls that set a name use TrySendResult, as they build a transaction for the model. The
// others with an error enum use TrySendResponse and bring the response alone.
enum class RegisterUserNameError { SVR_ERROR_30006_USERNAME_UNAVAILABLE };
using RegisterUserNameApiResult = TrySendResult<Protocol::ProtoRegisterUserNameRes, RegisterUserNameError>;

// An edit has more ways to fail than a first registration: there is an earlier name to compare
// with, and items can be involved, as the item update in its response shows.
enum class EditUserNameError {
    SVR_ERROR_30006_USERNAME_UNAVAILABLE,
    SVR_ERROR_30101_EDIT_USER_NAME_SAME_PREV_NAME,
    SVR_ERROR_51202_NOT_ENOUGH_ITEM,
};
using EditUserNameApiResult = TrySendResult<Protocol::ProtoEditUserNameRes, EditUserNameError>;

enum class QuitGameAccountError { SVR_ERROR_50003_NOT_EXIST_USER };
using QuitGameAccountApiResult = TrySendResponse<Protocol::ProtoQuitGameAccountRes, QuitGameAccountError>;

struct IAccountApi {
    virtual ~IAccountApi() = default;
    virtual Task<std::shared_ptr<const Protocol::ProtoIsExistAccountRes>> IsExistAccountAsync() = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetMyHomeInfoRes>> GetMyHomeInfoAsync() = 0;
    virtual Task<RegisterApiResult> RegisterAsync(NimbLanguage language) = 0;
    // Waits for as long as the server makes new players queue. Throws an InvalidOperationException when it has no
    // place.
    virtual Task<std::shared_ptr<const Protocol::ProtoAssignHomeVillageRes2>> AssignWorldAsync() = 0;
    // The context is taken by reference and used after the send has ended, so it has to outlive
    // the task. It also gives up its result here, so calling TakeResult afterwards throws.
    virtual Task<LoginResult> LoginAsync(LoginContext& context) = 0;
    // Brings no transaction, so the model stays as it is even when the name is fine.
    virtual Task<CheckValidUserNameApiResult> CheckValidUserNameAsync(std::string userName, NimbLanguage language) = 0;
    // A refused name is a success that changes nothing.
    virtual Task<RegisterUserNameApiResult> RegisterUserNameAsync(std::string userName) = 0;
    // As with registering, a refused name comes back with an empty transaction. An accepted one
    // can also bring item changes.
    virtual Task<EditUserNameApiResult> EditUserNameAsync(std::string userName) = 0;
    virtual Task<QuitGameAccountApiResult> QuitGameAccountAsync() = 0;
};

class AccountApi : public Object, public IAccountApi {
public:
    using Interfaces = Types<IAccountApi>;
    explicit AccountApi(ISender& sender) : _sender(sender) {}

    // Each login needs a new one.
    Owned<LoginContext> CreateLoginContext() const;

    Task<std::shared_ptr<const Protocol::ProtoIsExistAccountRes>> IsExistAccountAsync() override;
    Task<std::shared_ptr<const Protocol::ProtoGetMyHomeInfoRes>> GetMyHomeInfoAsync() override;
    Task<RegisterApiResult> RegisterAsync(NimbLanguage language) override;
    Task<std::shared_ptr<const Protocol::ProtoAssignHomeVillageRes2>> AssignWorldAsync() override;
    Task<LoginResult> LoginAsync(LoginContext& context) override;
    Task<CheckValidUserNameApiResult> CheckValidUserNameAsync(std::string userName, NimbLanguage language) override;
    Task<RegisterUserNameApiResult> RegisterUserNameAsync(std::string userName) override;
    Task<EditUserNameApiResult> EditUserNameAsync(std::string userName) override;
    Task<QuitGameAccountApiResult> QuitGameAccountAsync() override;

private:
    // Each method dereferences it when called, and AssignWorldAsync does so again after every
    // delay, so the sender has to be there until that task ends.
    Handle<ISender> _sender;
};

}
