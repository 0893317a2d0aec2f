#include "engine/base/Static.h"

#include <vector>

namespace Engine {

namespace {
struct Forgettable {
    void (*forget)(void*);
    void* what;
};
std::vector<Forgettable>& Forgettables() {
    static auto* list = new std::vector<Forgettable>; // outlives every static object
    return *list;
}
} // namespace

void AtEndOfRun(void (*forget)(void* what), void* what) {
    Forgettables().push_back({forget, what});
}

void ForgetStatics() {
    while (!Forgettables().empty()) { // forgetting one may touch another
        Forgettable last = Forgettables().back();
        Forgettables().pop_back();
        last.forget(last.what);
    }
}

} // namespace Engine
