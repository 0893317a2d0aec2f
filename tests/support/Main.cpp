#include <gtest/gtest.h>

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
// Graphics and sound drivers keep some memory for good. Their part in a leak can be told from ours only by their name,
// which is known as long as they aren't unloaded.
extern "C" int dlclose(void*) {
    return 0;
}
extern "C" const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libEGL\nleak:libGLES\nleak:libGLX\nleak:libglapi\nleak:libgallium\nleak:libLLVM\n"
           "leak:libasound\n";
}
#endif
#endif

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    return RUN_ALL_TESTS();
}
