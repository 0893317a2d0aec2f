/*
 * Walks the registered classes from the object's own up through its bases, calling the listed
 * methods that match.
 */
#include "core/extensions/MethodInvoker.h"

#include "engine/data/ClassInfo.h"

using namespace Engine;

void MethodInvoker::CallMethodWithNameContaining(Object& instance, std::string_view methodName, const Value& param) {
    const ClassInfo& own = ClassRegistry::Get(typeid(instance));
    // Tested before each call, because a called method may destroy the object.
    const Ref<Object> alive = &instance;
    for (const ClassInfo* type = &own; type; type = type->GetBase())
        for (const Method& method : type->GetOwnMethods()) {
            // Without this an overridden method would be called once per listing.
            const bool isHidden = own.FindMethod(method.name) != &method; // a derived class lists it again
            if (alive && !isHidden && method.name.find(methodName) != std::string::npos) method.call(instance, param);
        }
}
