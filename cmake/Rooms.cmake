# The meta-object compiler's step does not notice that a header is new; a configuration, which every new file brings,
# makes it look again.
function(look_at_new_headers target)
    file(REMOVE ${CMAKE_CURRENT_BINARY_DIR}/${target}_autogen/timestamp)
endfunction()

# add_room(NAME LINKS target...)
# One room of src/ as one library: all its sources and views, found by themselves. Its include folder holds only a
# link to the room, so that other rooms see it exactly when they link to it.
function(add_room name)
    cmake_parse_arguments(ROOM "" "" "LINKS" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${name}/*.cpp ${name}/*.h)
    file(GLOB_RECURSE views CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${name}/*.qml)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")

    add_library(${name} SHARED ${sources})
    target_link_libraries(${name} PUBLIC ${ROOM_LINKS})
    look_at_new_headers(${name})
    set(include ${CMAKE_BINARY_DIR}/include/${name})
    file(MAKE_DIRECTORY ${include})
    file(CREATE_LINK ${CMAKE_CURRENT_SOURCE_DIR}/${name} ${include}/${name} SYMBOLIC)
    target_include_directories(${name} PUBLIC ${include})

    # the lists of pictures that the room shows, see downloads/PictureList.h
    file(GLOB_RECURSE pictures CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} ${name}/*.pictures)
    if(pictures)
        foreach(list ${pictures})
            get_filename_component(file ${list} NAME)
            set_source_files_properties(${list} PROPERTIES QT_RESOURCE_ALIAS ${file})
        endforeach()
        qt_add_resources(${name} ${name}_pictures PREFIX /pictures FILES ${pictures})
    endif()

    if(views)
        foreach(view ${views})
            get_filename_component(file ${view} NAME)
            set_source_files_properties(${view} PROPERTIES QT_RESOURCE_ALIAS ${file})
        endforeach()
        qt_add_qml_module(${name} URI learningtools.${name} VERSION 1.0 NO_PLUGIN RESOURCE_PREFIX /qt/qml
            DEPENDENCIES QtQuick
            OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/qml/learningtools/${name} QML_FILES ${views})
        # what registers the C++ types that views know includes their headers by bare names
        set(folders ${sources})
        list(TRANSFORM folders REPLACE "/[^/]*$" "")
        list(REMOVE_DUPLICATES folders)
        set_source_files_properties(${CMAKE_CURRENT_BINARY_DIR}/${name}_qmltyperegistrations.cpp
            PROPERTIES INCLUDE_DIRECTORIES "${folders}")
    endif()
endfunction()
