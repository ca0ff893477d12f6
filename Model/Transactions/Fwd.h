#pragma once

#include "Model/Records/Fwd.h"

// The only way in which the player's records change. An answer of the server becomes a Transaction: a list of commands,
// each of which states one change. Whoever asked the server commits it; then subscribers hear of it.
namespace Nimb::Model {

class ApiResult;
class CommandList;
class FailableApiResult;
class ServerChanges;
class TransactionNotifier;
class Transactor;
enum class FireUIChangeSignalFlag;
enum class TransactionType;
struct CommitMethod;
struct IApiResultTransaction;
struct ICommand;
struct ICommandCommitter;
struct ICommitResult;
struct IFailableApiResultTransaction;
struct Transaction;

}
